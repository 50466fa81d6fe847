using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>What has the focus for writing.</summary>
public interface IWritable
{
    void Write(string text);
    void Compose(string text, int caret);
    void Press(Key key, bool shift, bool control);
    void FocusLost();

    /// <summary>The line being written and the caret's way from its left end, in units of the screen. The system shows its suggestions there.</summary>
    (SKRect Line, float Caret) Place => default;
}
