/*
 * Shows a developer how the fight stands. The template puts two labels on a dark ground and hangs
 * a component on each: one keeps the frame rate, the other is this class, which needs a Label as
 * its node. Start runs a loop that has Describe build the text of both sides, shows it and waits
 * for RefreshTime.
 */
using System.Text;

namespace Emberwild.Game;

/// <summary>Lists everybody on the field with level, attack, defence and health, below the frame rate.</summary>
public sealed class CharacterStatusViewer : Component
{
    public static readonly Template Template = new(nameof(CharacterStatusViewer), static () =>
    {
        var (rate, list) = (Plain.Text(colour: Plain.Good), Plain.Text());
        rate.Box = Box.At(8, 5);
        list.Box = Box.At(8, 27);
        rate.Add(new FPSManager());
        list.Add(new CharacterStatusViewer());
        return new Canvas(nameof(CharacterStatusViewer), DrawOrder.Toast)
        {
            Children = { new Widget { Box = Box.At(8, 8, 372, 312), Children = { new Fill("#00000099"), rate, list } } },
        };
    });

    private readonly StringBuilder text = new(300);

    /// <summary>Seconds between two looks.</summary>
    public float RefreshTime { get; init; } = 1;

    protected override void Start() => Run(Refresh());

    private Steps Refresh()
    {
        // Writes before it waits, so the list is there at once and not only after the first
        // interval.
        while (true)
        {
            ((Label)Node).Text = Describe();
            yield return GameUtils.GetCachedWait(RefreshTime);
        }
    }

    public string Describe()
    {
        var game = GameManager.Instance;
        text.Clear();
        List("[Dragon]", game.CharacterBhList);
        List("[Monster]", game.RefMonsterProducer.MonsterBhList);
        return text.ToString();
    }

    private void List(string title, IReadOnlyList<CharacterBehaviour> side)
    {
        text.Append(title).Append('\n');
        // Without CharData the code and the level stay blank. Attack, defence and health are
        // rounded to whole numbers, such as 350/120/4800.
        foreach (var one in side) text.Append(Numbers.Culture, $"{one.CharData?.Code}Lv.{one.CharData?.Lv} - {one.Atk:F0}/{one.Def:F0}/{one.Hp:F0}\n");
    }
}
