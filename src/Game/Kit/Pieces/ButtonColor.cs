namespace Emberwild.Game;

/// <summary>
/// What all buttons of the kit share: three heights (64, 54, 44), a thick lower edge that gives way, and a
/// colour, grey while something is missing. A press then tells what (<see cref="Button.Refused"/>).
/// </summary>
public abstract class ButtonColor : Button
{
    /// <summary>How much thicker the lower edge is; the writing stands in the middle of what is left.</summary>
    protected const float Thick = 3;

    protected ButtonColor(Look look, string name) : base("Btn" + look, name)
    {
        Look = look;
        Sink = Thick;
    }

    public Look Look
    {
        get;
        set
        {
            field = value;
            Sprite = "Btn" + value;
            Relayout();
        }
    }

    protected bool IsSmall => Height < 50;
    protected float Centre => Height / 2 - Thick;

    protected override string Face => Disabled ? "BtnDisabled" : Sprite;

    protected void Put(Label label, float left, float width) => label.Put(left, 0, width, Height - 2 * Thick);

    protected void Put(Picture picture, float left, float size) => picture.Put(left, Centre - size / 2, size, size);
}
