using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Emberwild.Game;

/// <summary>The one way in which the game writes numbers and times, whatever the system says: 1,234.5 25% 2026-01-31.</summary>
public static class Numbers
{
    public static readonly CultureInfo Culture = Make();

    /// <summary>A whole number with its thousands parted: 1,234.</summary>
    public static string Whole(double value) => value.ToString("#,##0", Culture);

    // An initializer, so that no thread of the game, its tests or its tools can come before it.
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The game is a program, not a library for others.")]
    internal static void UseEverywhere() => CultureInfo.DefaultThreadCurrentCulture = Culture;

    private static CultureInfo Make()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.PercentPositivePattern = 1; // without a blank before the sign
        culture.NumberFormat.PercentNegativePattern = 1;
        culture.DateTimeFormat.ShortDatePattern = "yyyy-MM-dd";
        return CultureInfo.ReadOnly(culture);
    }
}
