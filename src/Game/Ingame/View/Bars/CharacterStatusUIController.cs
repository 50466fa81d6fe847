namespace Emberwild.Game;

/// <summary>Hangs status bars over those who fight.</summary>
public sealed class CharacterStatusUIController : MonoSingleton<CharacterStatusUIController>
{
    /// <summary>Chatter; the keys are what they say.</summary>
    private static readonly string[] Chatter =
    [
        "우와~!", "어디까지 가야해?", "가자!", "엠버와일드가 이렇게 넓었나?", "얘들은 어디서 계속 튀어나오는거야?",
        "슉슉~!", "멍멍...아니지, 야옹", "캬아아아옹!?", "캬아아아!", "핫둘, 핫둘!",
    ];

    private readonly List<string> unsaid = [];
    private CharacterStatusUIPool pool = null!;

    /// <summary>Shows them in this from now on.</summary>
    public void ShowIn(Node layer)
    {
        pool = layer.Add(new CharacterStatusUIPool
        {
            Template = CharacterStatusUI.Template, Parent = layer, InitialPoolCount = ActorsData.Instance.Settings("Pools")["CharacterStatusUI"].AsInt,
        });
        pool.Initialize();
    }

    public CharacterStatusUI Assign(CharacterBehaviour actor)
    {
        var bar = pool.Pop().Bar;
        bar.Bind(actor);
        return bar;
    }

    /// <summary>Nothing is said again before everything has been said.</summary>
    public string NextLine()
    {
        if (unsaid.Count == 0) unsaid.AddRange(Chatter);
        string line = World.Looks.Pick(unsaid);
        unsaid.Remove(line);
        return LocalizeText.OneOf(line);
    }

    /// <summary>Nobody talks into what is announced.</summary>
    public void Hush()
    {
        for (int i = 0; i < pool.Pool.Count; i++) pool.Pool[i].Bar.StopDialogue();
    }
}
