namespace Emberwild.Game;

/// <summary>A chapter of the book. Its records are made when it is first opened, and belong to the book alone.</summary>
public abstract class BookPage(string name) : Widget(name)
{
    private bool isWritten;

    public void Initialize()
    {
        if (isWritten) return;
        isWritten = true;
        CreateScrollView();
    }

    protected abstract void CreateScrollView();
}
