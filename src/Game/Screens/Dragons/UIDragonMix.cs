namespace Emberwild.Game;

/// <summary>Three spares go into a pot, and a dragon of a higher rank comes out.</summary>
public sealed partial class UIDragonMix : ZelmarUI
{
    public override void OnPush()
    {
        scrollView.OnClickItem += HandleClick;
        scrollView.SetItems([.. DragonsData.Instance.DragonMixInfoDic.Values]);
    }

    /// <summary>The red dot on the door speaks of what can be mixed now.</summary>
    public override void OnStart()
    {
        scrollView.BringIntoView(static recipe => DragonsData.Instance.AvailableMix(recipe, showToast: false));
        scrollView.BringIntoView(static recipe => GuideMission.IsAbout(recipe.MixDragon));
    }

    public override void OnShow() => scrollView.Refresh();

    private void HandleClick(DragonMixRecipe recipe)
    {
        if (!DragonsData.Instance.AvailableMix(recipe, showToast: true)) return;
        var result = new Dragon(DragonsData.Instance.DragonInfoDic[recipe.MixDragon]);
        var popup = UIManager.Instance.ShowPopupMessageWithItem(LocalizeText.Format("CONFIRM_MIX_DRAGON", result.Name), () => MixDragon(recipe), static () => { });
        if (popup is null) return;
        popup.Topic = Question(recipe.MixDragon);
        popup.AddCharacterItem(UIDragonItem.Describe(result) with { Owned = true });
    }

    /// <summary>Before that dragon is mixed.</summary>
    public static string Question(int dragon) => $"Mixing{dragon}";

    private static void MixDragon(DragonMixRecipe recipe)
    {
        if (DragonsData.Instance.Mix(recipe) is not { } dragon) return;
        UIManager.WhenSaved(() =>
            UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(ESummonResultType.Dragon, dragon, ESummonSubInfoType.DragonMix));
    }
}
