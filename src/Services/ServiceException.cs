namespace Emberwild.Services;

public enum ServiceError
{
    /// <summary>The request itself is wrong: a path with an empty key, text that isn't JSON, a false credential.</summary>
    Refused,
    /// <summary>The credential belongs to an account already.</summary>
    AlreadyLinked,
    /// <summary>What the request relied on has changed.</summary>
    Outdated,
    /// <summary>The service doesn't answer, or doesn't exist here.</summary>
    Unavailable,
    /// <summary>Another running game uses the same stored data.</summary>
    InUse,
    StorageFull,
    StorageFailed,
    /// <summary>What is stored there can't be read. It is kept, and nothing is written over it.</summary>
    Damaged,
    /// <summary>What is stored there was written by a newer version of the game. It is left as it is.</summary>
    Newer,
    /// <summary>A friend's server lets only those in who bring its invitation or have an account there.</summary>
    Uninvited,
    /// <summary>A friend's server has as many accounts as it can hold. Whoever has one goes on.</summary>
    Full,
    /// <summary>Whoever answers isn't the server of the invitation.</summary>
    Stranger,
    /// <summary>Whoever keeps a friend's server has sent away somebody who played at this computer: nobody new begins there.</summary>
    SentAway,
    /// <summary>A friend's server has gone back to a day before what this game has stored there. It takes nothing more of it.</summary>
    Older,
}

/// <summary>Why a service didn't do what it was asked. Nothing of the request was carried out.</summary>
public sealed class ServiceException(ServiceError error, string message, Exception? cause = null) : Exception(message, cause)
{
    public ServiceError Error { get; } = error;
}
