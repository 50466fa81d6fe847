namespace Emberwild.Game;

/// <summary>The page of one dragon. It turns over the list from which it was opened.</summary>
public sealed partial class UIDragonManagement : ZelmarUI
{
    private IReadOnlyList<Character> characterList = [];
    private int characterIndex;

    /// <summary>The one on show.</summary>
    public Dragon? Character { get; private set; }

    /// <param name="list">The very list on the screen below, in whatever order it is.</param>
    /// <param name="closed">The dragon may have changed.</param>
    public static void Open(IReadOnlyList<Character> list, Character dragon, Action closed)
    {
        if (UIManager.Open(Template, closed, underTopbar: true)?.Get<UIDragonManagement>() is not { } page) return;
        page.characterList = list;
        page.FindCharacterIndex(dragon);
        page.left.Active = page.right.Active = list.Count > 1;
        page.levelUp.OnChangeCharacter = page.RefreshPanels;
        page.levelUp.Gained = page.light.Show;
        page.OpenDoors();
        page.SetInfo(dragon);
    }

    /// <summary>Eggs hatch while the player reads.</summary>
    public override void OnPreStart() => Repeat(0.5f, () => { if (DragonsData.Instance.HatchedSince(Character) is { } own) SetInfo(own); });

    private void OpenDoors()
    {
        info.ClickEquipment = () => UIDragonTabBase.Open(UIDragonTabEquipment.Template, Character!, RefreshPanels);
        skills.Do = () => UIDragonTabBase.Open(UIDragonManagementSkill.Template, Character!, RefreshPanels);
        parts.Do = HandleBtnPartsBtn;
        evolution.Do = () => UIDragonTabBase.Open(UIDragonManagementEvol.Template, Character!, SetInfo);
        levelBuffs.Do = () => UIDragonTabBase.Open(UIDragonManagementLevelBuff.Template, Character!, RefreshPanels);
    }

    private void HandleBtnPartsBtn()
    {
        if (DragonsData.Instance.ExistDragon(Character!.Id)) UIDragonTabBase.Open(UIDragonManagementParts.Template, Character, RefreshPanels);
        else GameUtils.Refuse("NOT_HAVE_DRAGON");
    }

    /// <summary>From somebody who isn't in the list, turning over begins at its first.</summary>
    private void FindCharacterIndex(Character shown)
    {
        for (int i = characterList.Count - 1; i >= 0; i--)
            if (characterList[i].IsSame(shown)) characterIndex = i;
    }

    private void HandleBtnNaviRight() => Turn(1);
    private void HandleBtnNaviLeft() => Turn(-1);

    private void Turn(int step)
    {
        if (characterList.Count == 0) return;
        characterIndex = (characterIndex + step + characterList.Count) % characterList.Count;
        SetInfo(characterList[characterIndex]);
    }

    private void SetInfo(Character shown)
    {
        // Lists show dragons that the player hasn't got. One of them may have hatched since.
        if ((DragonsData.Instance.HatchedSince(shown) ?? shown) is not Dragon dragon) return;
        Character = dragon;
        stage.Show(dragon);
        RefreshPanels(dragon);
        DragonsData.Instance.BecomeOldDragon(dragon.Uid);
    }

    private void RefreshPanels(PlayableCharacter changed)
    {
        var dragon = (Dragon)changed;
        property.SetProperty(dragon);
        info.SetInfo(dragon);
        levelUp.SetInfo(dragon);
        skills.SetSkillInfo(dragon);
        parts.SetInfo(dragon);
        evolution.SetInfo(dragon);
        levelBuffs.SetInfo(dragon);
    }
}
