namespace Emberwild.Game;

/// <summary>Loads the tables of all domains of data and builds the state of a new player.</summary>
public sealed class DataManager : MonoSingleton<DataManager>
{
    /// <summary>In the order in which they load: each may use those before it.</summary>
    public IReadOnlyList<Func<IGameData>> Domains { get; set; } = All;

    /// <summary>How everybody fights, and the player's data.</summary>
    public static IReadOnlyList<Func<IGameData>> All { get; } = [static () => ActorsData.Instance, .. PlayerDomains.All];

    /// <summary>False as soon as one fails. The player's stored state must not be loaded then, still less saved.</summary>
    public async Task<bool> LoadDataTableAllAsync()
    {
        string name = "";
        try
        {
            TableShelf.Expect();
            foreach (var domain in Domains)
            {
                var data = domain();
                name = data.GetType().Name;
                await data.InitializeAsync();
            }
            return true;
        }
        catch (Exception e)
        {
            World.Log.Damage($"{name} can't be loaded", e);
            return false;
        }
    }
}
