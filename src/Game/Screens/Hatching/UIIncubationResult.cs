namespace Emberwild.Game;

/// <summary>Somebody new: the egg shakes, the shell breaks, and then she looks at the player. A click skips the wait, the next one ends it.</summary>
public sealed partial class UIIncubationResult : ZelmarUI
{
    private const float Broken = 0.18f, Greeting = 0.35f, Introduced = 0.8f, Open = 1.3f;

    /// <summary>Seconds before each knock: she grows impatient.</summary>
    private static readonly float[] Knocks = [0.35f, 0.5f, 0.4f, 0.3f, 0.2f];

    private Routine? waiting;
    private string figure = "";

    /// <summary>The dragon is there.</summary>
    public bool Revealed { get; private set; }

    /// <summary>Opens a ready egg. Who comes belongs to the player at once, and is shown as soon as that is saved.</summary>
    public static void Hatch(Incubation incubator)
    {
        if (Hatchery.EggIn(incubator) is not { } egg || Hatchery.Hatch(incubator, EItemLogReason.D_INCUBATE_EGG_END) is not { } dragon) return;
        AudioController.Instance.PlaySound(ESound.incubate);
        UIIncubation.TellChange();
        UIManager.WhenSaved(() => UIManager.Instance.InTurn(Template, () => UIManager.Open<UIIncubationResult>(Template)?.SetSummonDragonInfo(egg, dragon.Id)));
    }

    public void SetSummonDragonInfo(EggItemInfo egg, int dragonId)
    {
        var row = DragonsData.Instance.DragonInfoDic[dragonId];
        (eggIcon.Sprite, origin.Sprite) = (egg.LargeIcon, egg.Icon);
        originName.Words = Named(egg.name);
        figure = row.code + "_01";
        dragon.ChangeDragonSpineAssetAni(row.code, EEvolution.Hatch, "idle");
        hatch.Effect = $"Hatch{row.attr}";
        card.Show(row);
        waiting = Run(Wait());
    }

    private Steps Wait()
    {
        while (!IsShown) yield return null;
        for (int i = 0; i < Knocks.Length; i++)
        {
            yield return Engine.Wait.Seconds(Knocks[i]);
            Knock(i + 1);
        }
        yield return Engine.Wait.Seconds(Greeting);
        StartSummonEffect();
    }

    private void Knock(int strength)
    {
        crack.Play();
        float side = strength % 2 == 0 ? -1 : 1;
        eggIcon.Animate(0.3f, u => eggIcon.Rotation = side * (4 + 2 * strength) * MathF.Sin(u * MathF.Tau * 1.5f) * (1 - u)).Ease(Ease.Linear);
    }

    /// <summary>The shell breaks. Only once.</summary>
    private void StartSummonEffect()
    {
        if (Revealed) return;
        Revealed = true;
        waiting?.Stop();
        hatch.Play();
        eggIcon.StopMotions();
        eggIcon.ScaleTo(1.25f, Broken);
        eggIcon.FadeTo(0, Broken);
        egg.FadeTo(0, Broken);
        dragon.Scale = new(0.3f);
        dragon.FadeTo(1, Broken);
        dragon.ScaleTo(1, 0.5f).Ease(Ease.OutBack);
        light.FadeTo(1, 0.4f);
        After(Greeting, SayHello);
        After(Introduced, Introduce);
        After(Open, () => BtnClose.Active = hint.Active = true);
    }

    private void SayHello()
    {
        dragon.PoseAnimation();
        SpineForUI.Call(World, figure);
    }

    private void Introduce()
    {
        lastResult.Active = true;
        lastResult.Opacity = 0;
        lastResult.FadeTo(1, 0.2f);
        title.Play("popupOpen");
        card.Play("screenOpen");
    }

    public void Skip()
    {
        if (!Revealed) StartSummonEffect();
        else if (BtnClose.Active) Close();
    }

    public override void Back() => Skip();
}
