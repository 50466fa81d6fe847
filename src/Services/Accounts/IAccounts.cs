namespace Emberwild.Services;

/// <summary>Signs players in. The signed-in account is remembered over restarts. Failures fault and change nothing.</summary>
public interface IAccounts
{
    Account? Current { get; }

    /// <summary>Makes a new anonymous account, unless the current one is anonymous already.</summary>
    Task<Account> SignInAnonymouslyAsync();

    /// <summary>Signs in to the account the credential belongs to, or makes one.</summary>
    Task<Account> SignInAsync(Credential credential);

    /// <summary>Gives the current account a further way in. An anonymous one keeps its id and is anonymous no more.</summary>
    Task<Account> LinkAsync(Credential credential);

    /// <summary><see cref="Current"/> is null at once; the task tells when this is also remembered.</summary>
    Task SignOutAsync();

    /// <summary>
    /// What this computer was let into before, the one played last first: that is where the games account leads. Waits until somebody answers.
    /// </summary>
    Task<Adventure[]> FindAdventuresAsync() => Task.FromResult<Adventure[]>([]);

    /// <summary>Whether another computer can be brought to the same account, with a code.</summary>
    bool GivesCodes => false;

    /// <summary>A code with which one other computer may sign in to the current account. An earlier one counts no more.</summary>
    Task<OneTimeCode> MakeCodeAsync() =>
        Task.FromException<OneTimeCode>(new ServiceException(ServiceError.Unavailable, "No other computer knows this account"));
}
