/*
 * Measures and cuts tagged texts by running a new RichTextScanner from the start in each call, so
 * both methods count in the same steps.
 */
namespace Emberwild.Game;

/// <summary>For texts that are typed out character by character.</summary>
public static class DialogueTextUtil
{
    public static int GetTextLength(string text)
    {
        var scanner = new RichTextScanner(text);
        int length = 0;
        while (scanner.HasMore()) length += scanner.Step();
        return length;
    }

    public static string GetRevealedText(string text, int length)
    {
        var scanner = new RichTextScanner(text);
        // Steps past the end change nothing.
        for (int i = 0; i < length; i++) scanner.Step();
        return scanner.GetText();
    }
}
