namespace Emberwild.Game;

/// <summary>Tells in the first minutes that a click has the lord strike. 280 x 74.</summary>
public sealed class StrikeHint : Panel
{
    private const int StrikesUntilKnown = 3, LastStage = 4;

    public StrikeHint() : base("PanelGlass", nameof(StrikeHint))
    {
        Box = Box.At(0, 0, 280, 74);
        Active = false;
        Children.Add(new Picture("IconStatAtk").At(32, 37, 44));
        Children.Add(new Label("caption", T("UI/Game_StrikeHint")) { Colour = "cream", Wraps = true, LineHeight = 21, Box = Box.Fill(62, 6, 12, 6) });
    }

    /// <summary>The player has done it often enough, or gets along without.</summary>
    public static bool Known =>
        QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.lord_atk) >= StrikesUntilKnown || UserData.Instance.BestHighestStage > LastStage;
}
