namespace Emberwild.Game;

/// <summary>Hangs status bars over those who fight.</summary>
public sealed class CharacterStatusUIController : MonoSingleton<CharacterStatusUIController>
{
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

    /// <summary>Nobody talks into what is announced.</summary>
    public void Hush()
    {
        for (int i = 0; i < pool.Pool.Count; i++) pool.Pool[i].Bar.StopDialogue();
    }
}
