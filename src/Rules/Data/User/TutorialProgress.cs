/*
 * Tracks the tutorial under way and those finished. GoTo sets the step and starts its progress
 * afresh; NextStep and CompleteTutorial go through it. Because steps can move within their table,
 * ToJson also stores the key of the step, from which FromJson finds its place again through
 * TutorialsData.
 */
namespace Emberwild.Game;

/// <summary>
/// Saves hold these as numbers, so existing members must keep their order.
/// </summary>
public enum ETutorialType { None, Basic, AttrStage, Relic, Equipment }

public sealed class TutorialProgress
{
    private readonly List<ETutorialType> done = [];

    /// <summary>The tutorial under way, its step, and how much of the step is done.</summary>
    public ETutorialType CurrTutoKey { get; set; }
    public int CurrTutoStep { get; set; }
    public int CurrProgress { get; set; }

    /// <summary>She has heard what the mission is about, and isn't told again when she comes back.</summary>
    public bool IsAsked { get; set; }

    /// <summary>In the order in which they were finished.</summary>
    public IReadOnlyList<ETutorialType> DoneTutoKeys => done;

    public void NextStep() => GoTo(CurrTutoStep + 1);

    public void GoTo(int step) => (CurrTutoStep, CurrProgress, IsAsked) = (step, 0, false);

    public void CompleteTutorial(ETutorialType type)
    {
        done.Add(type);
        CurrTutoKey = ETutorialType.None;
        // Steps count from 1, so 0 stands for none.
        GoTo(0);
    }

    private string StepKey => TutorialsData.Instance.GetTutorialStepInfo(CurrTutoKey, CurrTutoStep)?.Key ?? "";

    public Json ToJson()
    {
        var json = Json.Object();
        json["CurrTutoKey"] = Stored.Text((int)CurrTutoKey);
        json["CurrTutoStep"] = Stored.Text(CurrTutoStep);
        json["CurrTutoStepKey"] = StepKey;
        json["CurrProgress"] = Stored.Text(CurrProgress);
        json["IsAsked"] = IsAsked;
        json["DoneTutoKeys"] = Json.Array(done.Select(static type => (Json)Stored.Text((int)type)));
        return json;
    }

    public void FromJson(Json json)
    {
        CurrTutoKey = (ETutorialType)json["CurrTutoKey"].AsInt;
        CurrTutoStep = json["CurrTutoStep"].AsInt;
        // TutorialsData must have its tables by now. A step saved as 7 whose key now stands eighth
        // becomes 8; without a key the number decides.
        if (CurrTutoKey == ETutorialType.Basic)
            CurrTutoStep = TutorialsData.Instance.PlaceOf(json.Has("CurrTutoStepKey") ? json["CurrTutoStepKey"].AsText : null, CurrTutoStep);
        CurrProgress = json["CurrProgress"].AsInt;
        IsAsked = json["IsAsked"].AsBool;
        // Without the list, what was done before stays.
        if (!json.Has("DoneTutoKeys")) return;
        done.Clear();
        done.AddRange(json["DoneTutoKeys"].Select(static type => (ETutorialType)type.AsInt));
    }
}
