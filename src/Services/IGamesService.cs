namespace Emberwild.Services;

/// <summary>The games service of the platform. It vouches for the player with a code that one sign-in may use.</summary>
public interface IGamesService
{
    /// <summary>False until <see cref="SignInAsync"/> has succeeded in this run.</summary>
    bool IsAuthenticated { get; }

    /// <summary>Empty until the player has signed in. Each sign-in brings a new one.</summary>
    string ServerAuthCode { get; }

    Task<bool> SignInAsync();
    void SignOut();
}
