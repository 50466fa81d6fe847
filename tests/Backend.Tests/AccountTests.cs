/*
 * Checks signing in as a guest or with a games service credential, linking, signing out, and what
 * remains when one of these fails. xUnit builds the class anew for each test, so every test starts
 * with an empty backend in memory. A Player stands for a game on one device: two made over the
 * same backend with the same device name share the remembered account, while "laptop" has its own.
 * Wait returns the result of a call that has to succeed, Refusal the error of one that has to
 * fail.
 */
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public class AccountTests
{
    private readonly LocalBackend backend = LocalBackend.InMemory();

    /// <summary>
    /// Signs in to the games service first, because the code is read from there afterwards. A code
    /// works once, so call this again for each sign-in or link.
    /// </summary>
    private static Credential GamesCredential(Player player)
    {
        Assert.True(player.Wait(player.Services.Games.SignInAsync()));
        return Credential.FromGames(player.Services.Games.ServerAuthCode);
    }

    [Fact]
    public void The_account_is_remembered_on_its_device_until_the_sign_out()
    {
        var first = new Player(backend);
        Assert.Null(first.Accounts.Current);
        var guest = first.Wait(first.Accounts.SignInAnonymouslyAsync());
        Assert.True(guest.IsAnonymous && Account.IsValidId(guest.Id));
        // Asking again returns the guest who is already signed in, not a second account.
        Assert.Equal(guest, first.Wait(first.Accounts.SignInAnonymouslyAsync()));

        var second = new Player(backend);
        Assert.Equal(guest, second.Accounts.Current);
        Assert.Null(new Player(backend, "laptop").Accounts.Current);

        second.Wait(second.Accounts.SignOutAsync());
        Assert.Null(new Player(backend).Accounts.Current);
    }

    [Fact]
    public void A_linked_guest_keeps_the_id_and_finds_it_again_from_another_device()
    {
        var player = new Player(backend);
        var guest = player.Wait(player.Accounts.SignInAnonymouslyAsync());
        var linked = player.Wait(player.Accounts.LinkAsync(GamesCredential(player)));
        Assert.Equal((guest.Id, false), (linked.Id, linked.IsAnonymous));

        var other = new Player(backend, "laptop");
        Assert.Equal(linked, other.Wait(other.Accounts.SignInAsync(GamesCredential(other))));
    }

    [Fact]
    public void A_credential_of_another_account_cannot_be_linked()
    {
        var player = new Player(backend);
        var owner = player.Wait(player.Accounts.SignInAsync(GamesCredential(player)));
        player.Wait(player.Accounts.SignOutAsync());
        // With nobody signed in there is no account to link to, hence Refused and not
        // AlreadyLinked.
        Assert.Equal(ServiceError.Refused, player.Refusal(player.Accounts.LinkAsync(GamesCredential(player))));

        var guest = player.Wait(player.Accounts.SignInAnonymouslyAsync());
        Assert.Equal(ServiceError.AlreadyLinked, player.Refusal(player.Accounts.LinkAsync(GamesCredential(player))));
        // The failed link must leave the guest signed in and the credential with its owner.
        Assert.Equal(guest, player.Accounts.Current);
        Assert.Equal(owner, player.Wait(player.Accounts.SignInAsync(GamesCredential(player))));
    }

    [Fact]
    public void Only_a_fresh_code_of_the_games_service_signs_in()
    {
        var player = new Player(backend);
        Assert.False(player.Services.Games.IsAuthenticated);
        var used = GamesCredential(player);
        player.Wait(player.Accounts.SignInAsync(used));
        player.Wait(player.Accounts.SignOutAsync());

        Assert.Equal(ServiceError.Refused, player.Refusal(player.Accounts.SignInAsync(used)));
        Assert.Equal(ServiceError.Refused, player.Refusal(player.Accounts.SignInAsync(Credential.FromGames(""))));
        // A provider that the backend doesn't know is Unavailable, whereas a used or empty code is
        // Refused.
        Assert.Equal(ServiceError.Unavailable, player.Refusal(player.Accounts.SignInAsync(new Credential("google", "anything"))));
        Assert.Null(player.Accounts.Current);
        Assert.DoesNotContain(used.Token, used.ToString());
    }

    [Fact]
    public void A_sign_in_that_could_not_be_stored_did_not_happen()
    {
        var player = new Player(backend);
        // Lets one write fail, the one that would store the new guest.
        backend.Faults.FailWrites(1);
        Assert.Equal(ServiceError.StorageFailed, player.Refusal(player.Accounts.SignInAnonymouslyAsync()));
        Assert.Null(player.Accounts.Current);
    }
}
