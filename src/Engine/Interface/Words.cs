namespace Emberwild.Engine;

/// <summary>What a label says: a fixed text, or one that is asked for again when the language changes.</summary>
public readonly struct Words
{
    private readonly string? text;
    private readonly Func<string>? ask;

    private Words(string? text, Func<string>? ask) => (this.text, this.ask) = (text, ask);

    public static implicit operator Words(string? text) => new(text, null);
    public static implicit operator Words(Func<string> ask) => new(null, ask);
    public static Words From(Func<string> ask) => new(null, ask);

    public bool MayChange => ask is not null;

    public override string ToString() => ask?.Invoke() ?? text ?? "";
}
