namespace Emberwild.Game;

/// <summary>Everything about one skill: what it does, what its next level brings, and each of its effects.</summary>
public sealed partial class CharacterSkillDetailPopup : ZelmarUI
{
    /// <param name="sprite">the skill's picture</param>
    public static void Open(CharacterSkill skill, string sprite) => UIManager.Open<CharacterSkillDetailPopup>(Template)?.SetSkillInfo(skill, sprite);

    private void SetSkillInfo(CharacterSkill skill, string sprite)
    {
        icon.Icon = sprite;
        level.Text = skill.LvStr;
        title.Text = skill.Title;
        desc.Text = OnPanel(skill.Desc);
        SetNextSkillInfo(skill);
        SetBuffDescList(skill);
        Arrange();
    }

    /// <summary>Lords' skills have one level only.</summary>
    private void SetNextSkillInfo(CharacterSkill skill)
    {
        next.Active = skill.OwnerCharacter is not DragonLord;
        if (skill.IsMax)
        {
            nextLevel.Words = T("MAX_LV_WORD");
            nextDesc.Text = "";
            return;
        }
        var further = new CharacterSkill { OwnerCharacter = skill.OwnerCharacter, Idx = skill.Idx };
        // Small values grow by less than one a level: the first level is shown that makes a difference.
        for (int lv = skill.SkLv + 1; lv <= skill.MaxLv; lv++)
        {
            further.Set(skill.SkId, lv);
            if (further.Desc != skill.Desc) break;
        }
        if (further.Desc == skill.Desc) next.Active = false;
        nextLevel.Text = further.LvStr + LocalizeText.Translate("달성 시");
        nextDesc.Text = OnPanel(further.NextDesc);
    }

    private void SetBuffDescList(CharacterSkill skill)
    {
        if (skill.Damage > 0) AddRow().SetCustomDesc(LocalizeText.Translate("피해"), OnPanel(skill.DamageFormulaDesc), "IconStatAtk");
        var shown = new HashSet<EBuffType>();
        for (int slot = 0; slot < skill.TableInfo.buffArray.Length; slot++)
        {
            if (skill.TableInfo.buffArray[slot] is not { } effect) continue;
            if (SkillsData.Instance.FindBuffInfo(effect.buffType) is not { display: true } buff || !shown.Add(effect.buffType)) continue;
            if (skill.GetValueDescText(slot) is { Length: > 0 } value) AddRow().SetCustomDesc(buff.Name, OnPanel(value), $"{buff.id}");
            AddRow().SetBuffDesc(buff);
        }
    }

    private SkillBuffDesc AddRow()
    {
        var row = new SkillBuffDesc { Box = Box.At(0, 0, Inner) };
        rows.Children.Add(row);
        return row;
    }

    /// <summary>The colours that the texts bring along are too dark for a panel.</summary>
    internal static string OnPanel(string text) => text.Replace("#EF6C0B", "value").Replace("#19c215", "valueNext");
}
