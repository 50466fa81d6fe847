namespace Emberwild.Game;

/// <summary>For developers: takes a skill away from its dragon. The next start gives it back.</summary>
public sealed partial class CharacterSkillDetail
{
    /// <summary>Cards have the button only after somebody has asked for it in the test panel, so nobody presses it by accident.</summary>
    public static void ShowDeleteButtons()
    {
        var cards = World.Current.Root.All<CharacterSkillDetail>().Where(static card => card.CharSkill is { Empty: false, OwnerCharacter: PlayableCharacter }).ToArray();
        if (cards.Length == 0) GameUtils.ShowToast("Open the skills of a dragon first.");
        foreach (var card in cards)
            if (card.FindBelow("Delete") is null)
                card.Children.Add(new RoundIcon("IconTrash", "BtnRound", "Delete") { Do = card.HandleBtnDelete, Box = Box.At(4, 4, 40, 40) });
    }

    private void HandleBtnDelete() =>
        UIManager.Instance.ShowPopupMessage(LocalizeText.Format("DELETE_DRAGON_SKILL", CharSkill!.TitleWithLv), DeleteSkill, static () => { });

    private void DeleteSkill()
    {
        if (CharSkill is not { OwnerCharacter: PlayableCharacter owner } skill) return;
        owner.RemoveBattleSkill(skill.SkId);
        owner.SkBucket.RemoveSkill(skill.SkId);
        DragonsData.Instance.SaveData();
        SetSkillInfo(skill);
    }
}
