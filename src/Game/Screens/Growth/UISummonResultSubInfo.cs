namespace Emberwild.Game;

/// <summary>Tells what has changed about a dragon, or who it is. 560 x 110.</summary>
public sealed class UISummonResultSubInfo : Panel
{
    private readonly Label desc = new("caption") { Colour = "creamSoft", Align = 0.5f };
    private readonly ValueChange skillLevel = new(T("UI/SummonResult_SkillLevel")) { Box = Box.At(16, 34, 258, 68) };
    private readonly ValueChange levelLimit = new(T("UI/SummonResult_LevelLimit")) { Box = Box.At(286, 34, 258, 68) };
    private readonly ValueChange power = new(T("UI/SummonResult_Power")) { Box = Box.At(102, 21, 264, 68) },
        partLimit = new(T("UI/SummonResult_PartLimit")) { Box = Box.At(374, 21, 170, 68) };
    private readonly Picture age = new Picture().At(53, 42, 54);
    private readonly Label ageName = new Label("label").At(53, 84, 0.5f, 92);
    private readonly Picture attr = new() { Box = Box.At(0, 0, 0, 34) }, role = new() { Box = Box.At(0, 0, 0, 34) };
    private readonly Label attrName = new("hud"), roleName = new("hud");
    private readonly Widget skillRankUp, dragonEvol, dragonMix;

    public UISummonResultSubInfo() => Children.Add(
    [
        desc,
        skillRankUp = new Widget { Children = { skillLevel, levelLimit } },
        dragonEvol = new Widget { Children = { age, ageName, power, partLimit } },
        dragonMix = new Row
        {
            Gap = Space.Small, Along = 0.5f, Box = Box.AcrossFoot(8, 38),
            Children = { attr, attrName, new Widget { Box = Box.At(0, 0, 40, 1) }, role, roleName },
        },
    ]);

    public void SetInfo(PlayableCharacter? character, ESummonSubInfoType subKind)
    {
        Show(null);
        Active = character is not null && subKind != ESummonSubInfoType.None;
        if (!Active) return;
        switch (subKind)
        {
            case ESummonSubInfoType.SkillRankUp:
                Show(skillRankUp);
                SetDesc(Words.From(() => character!.Desc), Box.Across(6, 26, 16, 16));
                skillLevel.Set(character!.Elite - 1, character.Elite);
                levelLimit.Set(DragonsData.Instance.GetLimitPrevLv(character), DragonsData.Instance.GetLimitLv(character));
                break;
            case ESummonSubInfoType.Evol:
                Show(dragonEvol);
                ShowAge(character!.Evol);
                if (character is Dragon dragon) power.Set(dragon.UntrainedPower, dragon.Power);
                break;
            case ESummonSubInfoType.DragonMix when DragonsData.Instance.FindDragonInfoById(character!.Id) is { } row:
                Show(dragonMix);
                SetDesc(Named(row.intro ?? ""), Box.Fill(20, 6, 20, 46));
                (attr.Sprite, role.Sprite) = (UISpriteName.GetAttrIcon(row.attr, small: false), UISpriteName.GetRoleIcon(row.role, small: false));
                attrName.Words = Words.From(() => EnumUtils.ToLocalizedString(row.attr));
                roleName.Words = Words.From(() => EnumUtils.ToLocalizedString(row.role));
                break;
            default:
                SetDesc(Words.From(() => character!.Desc));
                break;
        }
    }

    /// <summary>Who it is, in its own sentence.</summary>
    public void SetInfo(DragonInfo row) => SetDesc(Named(row.desc));

    public void SetDesc(Words words)
    {
        Show(null);
        SetDesc(words, Box.Fill(20, 8, 20, 8));
    }

    /// <summary>The new values run up to where they are now.</summary>
    public void Count()
    {
        foreach (var change in (ValueChange[])[skillLevel, levelLimit, power, partLimit]) if (change.Parent!.Active) change.Count();
    }

    private void SetDesc(Words words, Box box)
    {
        (Active, desc.Active, desc.Box, desc.Wraps) = (true, true, box, box.From.Y != box.To.Y);
        desc.Words = words;
    }

    private void ShowAge(EEvolution now)
    {
        age.Sprite = UISpriteName.GetGradeIcon(now);
        ageName.Words = Words.From(() => EnumUtils.ToLocalizedString(now));
        int Limit(EEvolution at) => DragonsData.Instance.FindDragonPartsInfo(1, at)?.maxLv ?? 0;
        partLimit.Set(Limit(now - 1), Limit(now));
    }

    private void Show(Widget? group)
    {
        foreach (var one in (Widget[])[desc, skillRankUp, dragonEvol, dragonMix]) one.Active = one == group;
    }
}
