namespace Emberwild.Game;

/// <summary>The wardrobe: everything there is to wear, for one dragon or lord.</summary>
public sealed partial class UIDragonTabEquipment : UIDragonTabBase
{
    private Equipment? Selected => scrollView.SelectedItemData;

    /// <summary>Opens on what the character wears, or on the first piece.</summary>
    protected override void SetInfo(PlayableCharacter character)
    {
        List<Equipment> pieces = [.. EquipmentsData.Instance.OwnedEquipmentList];
        pieces.Sort(SortComparers.CompareEquipment);
        wardrobe.Active = pieces.Count > 0;
        empty.Active = !wardrobe.Active;
        stage.Show(character);
        if (character is DragonLord) ground.ShowLand(character.Attr);
        property.SetProperty(character);
        base.SetInfo(character);
        scrollView.SetItems(pieces);
        scrollView.ClickItemAt(character.Equipment is { } own ? pieces.IndexOf(own) : 0);
    }

    protected override void Refresh()
    {
        worn.SetInfo(Character!);
        scrollView.Refresh();
        if (Selected is { } piece) SetEquipmentInfo(piece);
    }

    private void ShowWorn()
    {
        if (Character!.Equipment is { } piece) scrollView.ClickItemAt(scrollView.DataList.IndexOf(piece));
    }

    private void SetEquipmentInfo(Equipment piece)
    {
        info.SetInfo(piece, Character);
        var owner = EquipmentsData.Instance.FindWearer(piece);
        wear.Active = !piece.IsEquipped;
        takeOff.Active = piece.IsEquipped;
        wearer.Active = owner is not null;
        if (owner is null) return;
        wearerFace.Figure = owner.IconCharacter;
        wearerName.Words = Words.From(() => owner.Name);
        wearerName.Colour = owner is Dragon ? $"name{owner.Rank}" : null;
    }

    private void Wear()
    {
        if (Selected is not { } piece || !Growth.Wear(Character!, piece)) return;
        AudioController.Instance.PlaySound(ESound.deckin);
        Changed();
    }

    private void TakeOff()
    {
        if (Selected is not { } piece || !Growth.TakeOff(piece)) return;
        AudioController.Instance.PlaySound(ESound.deckout);
        Changed();
    }
}
