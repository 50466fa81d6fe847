using System.Reflection;
using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Look;

/// <summary>How to open the screens that want to be told what they show. All others open by their template.</summary>
internal static class Openers
{
    private static readonly Dictionary<string, Action> Prepared = new()
    {
        ["UIAcquisition"] = static () => UIManager.Instance.OpenUIAcquision([new ItemAmount(700001, 1200), new ItemAmount(761011, 2)], null),
        ["UISummonResult"] = static () => Celebrate(ESummonSubInfoType.Evol),
        ["LimitBroken"] = static () => Celebrate(ESummonSubInfoType.SkillRankUp),
        ["Mixed"] = static () => Celebrate(ESummonSubInfoType.DragonMix),
        ["Found"] = static () => UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(ESummonResultType.Relic, RelicsData.Instance.RelicObjectDic.GetAt(0).Value),
    };

    private static void Celebrate(ESummonSubInfoType kind) => UIManager.Open<UISummonResult>(UISummonResult.Template)?.SetInfo(
        ESummonResultType.Dragon, DragonsData.Instance.DragonObjectDic.Values.First(static one => one.Evol == EEvolution.Adult), kind);

    /// <param name="screen">the name of its class, or of a row above</param>
    public static void Open(string screen)
    {
        if (Prepared.TryGetValue(screen, out var open)) open();
        else if (TemplateOf(screen) is { } template) UIManager.Open(template, onStack: true, underTopbar: Features.All.FirstOrDefault(one => one.Screen == template) is not { AboveTopBar: true });
        else throw new ArgumentException($"There is no screen called {screen}");
    }

    private static Template? TemplateOf(string screen) =>
        typeof(UIManager).Assembly.GetType("Emberwild.Game." + screen)?.GetField("Template", BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)?.GetValue(null) as Template;
}
