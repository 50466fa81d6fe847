namespace Emberwild.Engine;

/// <summary>Measures of the theme that are used in code. A test keeps them equal to the theme's.</summary>
public static class Sizes
{
    public const float Touch = 44, ButtonLarge = 64, Button = 54, ButtonSmall = 44, Row = 84, TopBar = 64, IconSmall = 24, Icon = 36, IconLarge = 52, Cell = 76;
}

/// <summary>Distances of the theme that are used in code. A test keeps them equal to the theme's.</summary>
public static class Space
{
    public const float Hair = 4, Small = 8, Base = 12, Gap = 16, Panel = 20, Screen = 24, Section = 32;
}
