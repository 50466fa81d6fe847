namespace Emberwild.Game;

/// <summary>A frame to put things on, stretched over its rectangle: Panel, PanelDeep, PanelGlass, Paper and the others of the kit.</summary>
public class Panel : Picture
{
    public Panel(string sprite = "Panel", string name = "") : base(sprite, name) => Stretches = true;
}
