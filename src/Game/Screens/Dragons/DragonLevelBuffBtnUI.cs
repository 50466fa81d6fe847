namespace Emberwild.Game;

/// <summary>The lasting gifts that a dragon's levels bring, those that are reached with a tick. 314 x 136.</summary>
public sealed class DragonLevelBuffBtnUI : Door
{
    private const int Most = 6;
    private const float Step = 49.5f;

    private readonly (Picture Check, Label Level)[] gifts =
        [.. Enumerable.Range(0, Most).Select(static i => (new Picture().At(33 + i * Step, 66, 38), new Label("labelSmall").At(33 + i * Step, 102, 0.5f, 48)))];

    public DragonLevelBuffBtnUI() : base(T("UI/DragonManagement_LevelBuff"), nameof(DragonLevelBuffBtnUI))
    {
        Note.Colour = "goldLight";
        Children.Add([.. gifts.Select(static gift => gift.Check), .. gifts.Select(static gift => gift.Level)]);
    }

    public void SetInfo(Dragon dragon)
    {
        var buffs = DragonsData.Instance.DragonLevelBuffInfoDic.GetValueOrDefault(dragon.Id) ?? [];
        for (int i = 0; i < Most; i++)
        {
            var (check, level) = gifts[i];
            check.Active = level.Active = i < buffs.Count;
            if (!check.Active) continue;
            bool reached = buffs[i].IsActive(dragon.Lv, dragon.Evol);
            check.Sprite = reached ? "CheckOn" : "CheckOff";
            level.Text = $"{buffs[i].activeLv}";
            level.Colour = reached ? "goldLight" : "faint";
        }
        Note.Text = $"{buffs.Count(buff => buff.IsActive(dragon.Lv, dragon.Evol))}";
    }
}
