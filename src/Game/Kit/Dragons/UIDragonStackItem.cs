namespace Emberwild.Game;

/// <summary>A dragon as something to spend: its youngest face, and how many copies there are of those that are needed. The number hangs below.</summary>
public sealed class UIDragonStackItem : UIDragonItem
{
    private readonly Label stackCnt = new("label") { Align = 0.5f, Box = new(new(0, 1), new(1, 1), default, new(0, 4), new(0, 26)) };

    public UIDragonStackItem(string name = "") : base(name) => Children.Add(stackCnt);

    /// <summary>Where the number stands when it doesn't hang below.</summary>
    public Box CountBox { init => stackCnt.Box = value; }

    /// <summary>Neither name nor level, so that there is room for the number.</summary>
    public bool IsPlain { get; init; }

    /// <param name="need">0 shows only what there is.</param>
    public void SetCost(int need)
    {
        int stack = (CharacterData as PlayableCharacter)?.Stack ?? 0;
        string owned = Numbers.Whole(stack);
        stackCnt.Text = need == 0 ? owned : $"{Tinted(owned, stack < need ? "bad" : "good")} / {need}";
    }

    protected override CardFace FaceOf(Character character)
    {
        var face = base.FaceOf(character) with { Figure = character.IconHatchCharacter, Age = 1 };
        return IsPlain ? face with { Name = "", Level = "" } : face;
    }
}
