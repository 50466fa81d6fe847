namespace Emberwild.Game;

/// <summary>A plain object that exists once in a world, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T Instance
    {
        get
        {
            var world = World.Current;
            if (world.Find<T>() is { } known) return known;
            var made = new T();
            world.Provide(made);
            return made;
        }
    }
}
