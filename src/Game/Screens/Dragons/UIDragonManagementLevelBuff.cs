/*
 * Lists the level gifts of a dragon and lights up those it has earned. Refresh fills the cards,
 * counts the active gifts and sets the length of the string. OnStart then runs LightUp, which
 * waits until the page is visible and lights the gifts from the top, letting the gold bar travel
 * to each further one first.
 */
namespace Emberwild.Game;

/// <summary>The lasting gifts of a dragon, one below the other on a string of lights that reaches as far as it has grown.</summary>
public sealed partial class UIDragonManagementLevelBuff : UIDragonTabBase
{
    private const float Glide = 0.16f;

    /// <summary>
    /// Counted by Refresh and read by LightUp, which lights that many from the top. This fits only
    /// while the active gifts stand first in the list.
    /// </summary>
    private int active;

    protected override void Refresh()
    {
        var buffs = DragonsData.Instance.DragonLevelBuffInfoDic.GetValueOrDefault(Character!.Id) ?? [];
        stage.Show(Character);
        property.SetProperty(Character);
        namePlate.SetInfo(Character);
        for (int i = 0; i < levelBuffArray.Length; i++)
        {
            levelBuffArray[i].Active = lights[i].Active = i < buffs.Count;
            if (i < buffs.Count) levelBuffArray[i].SetLvBuffInfo(Character, buffs[i]);
        }
        active = buffs.Count(buff => buff.IsActive(Character.Lv, Character.Evol));
        count.Text = Tinted(active, "good") + Tinted($"/{buffs.Count}", "muted");
        // The string spans the gaps between gifts: four gifts make 3 * 92 = 276. Max keeps an
        // empty list at 0 instead of -92.
        thread.Box = thread.Box with { Size = new(6, Math.Max(0, buffs.Count - 1) * Step) };
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_lvbuff, 1);
    }

    public override void OnStart() => Run(LightUp());

    private Steps LightUp()
    {
        while (!IsShown) yield return null;
        for (int i = 0; i < active; i++)
        {
            if (i > 0) yield return Wait.For(Reach(i));
            lights[i].LightUp();
        }
    }

    /// <summary>
    /// Stretches the gold bar from the light before to this one. For gift 2 it grows from 92 to
    /// 184, and the steps end when the animation does, so LightUp doesn't light the gift too early.
    /// </summary>
    private Steps Reach(int gift)
    {
        float from = (gift - 1) * Step;
        var way = lit.Animate(Glide, u => lit.Box = lit.Box with { Size = new(6, from + Step * u) });
        while (way.IsRunning) yield return null;
    }
}
