using System.Collections.Immutable;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Lets somebody's statuses be seen on it: flames, frost, stars around the head. More than two at once would hide it.</summary>
internal sealed class StatusLooks
{
    private static readonly ImmutableArray<string> Effects = [.. Enum.GetNames<EBuffType>().Select(static name => "Status_" + name)];

    private readonly (EffectView? View, EBuffType Status)[] shown = new (EffectView?, EBuffType)[2];

    public void Show(EBuffType status, CharacterBehaviour on)
    {
        string effect = Effects[(int)status];
        int free = -1;
        for (int i = 0; i < shown.Length; i++)
        {
            if (shown[i].View is not { Active: true }) free = i;
            else if (shown[i].Status == status) return;
        }
        if (free < 0 || VFXController.Instance.Find(effect) is not { At: EffectPlace.Figure }) return;
        var view = shown[free].View ??= new EffectView("") { Active = false };
        if (view.Parent is null) VFXController.Instance.Layer!.Children.Add(view);
        shown[free].Status = status;
        view.Effect = effect;
        view.Zoom = Effect.ZoomOn(on.RefSpine.Height * Field.Unit);
        view.Mirrored = on.IsMonster;
        view.Position = on.Position;
        view.Active = true;
    }

    public void Follow(Vector2 place)
    {
        foreach (var (view, _) in shown) if (view is { Active: true }) view.Position = place;
    }

    public void Hide(EBuffType status)
    {
        foreach (var one in shown) if (one.Status == status && one.View is { } view) view.Active = false;
    }

    public void Clear()
    {
        foreach (var (view, _) in shown) if (view is not null) view.Active = false;
    }
}
