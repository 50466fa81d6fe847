namespace Emberwild.Game;

/// <summary>A monster in its land. It lives in all six, each time in other colours.</summary>
public sealed class UIDictionaryMonsterDetail : UIDictionaryDetail
{
    public static readonly Template Template = new(nameof(UIDictionaryMonsterDetail), static () => new UIDictionaryMonsterDetail().Build());

    private readonly BookSkill[] skills = [.. Enumerable.Range(0, 2).Select(static i => new BookSkill($"Skill{i}"))];
    private readonly UIAttr[] attrArray = [.. Enumerable.Range(0, (int)EAttr.None)
        .Select(static i => new UIAttr((EAttr)i) { Box = Box.At(16 + i * 109, 182, 103, 190) })];
    private Monster monster = null!;

    private ScreenGround Build()
    {
        foreach (var button in attrArray) button.Do = () => HandleBtnAttr(button.Attr);
        return Build([], [Heading("UI/Common_Attribute", 160), .. attrArray, Heading("UI/DictionaryDetail_Skills", 410), .. skills]);
    }

    /// <summary>Where nobody of the kind lives, only the choice moves.</summary>
    private void HandleBtnAttr(EAttr attr)
    {
        SetAttr(attr);
        Find(IdIn(attr));
    }

    /// <summary>The last digit of an id tells the land.</summary>
    private int IdIn(EAttr attr) => monster.Id / 10 * 10 + (int)attr + 1;

    private void SetAttr(EAttr attr)
    {
        foreach (var button in attrArray) button.SetSelectItem(button.Attr == attr);
    }

    protected override void SetInfo(Character shown)
    {
        monster = (Monster)shown;
        base.SetInfo(monster);
        ShowSkills(skills, monster.SkBucket.Skills, top: 432, room: 176);
        foreach (var button in attrArray) button.Show(Knows(IdIn(button.Attr)) ? monster.TableInfo : null);
        SetAttr(monster.Attr);
        Stage.Show(monster);
    }
}
