/*
 * Checks the sign-in with Apple against a provider that notes each question and either answers at
 * once or cancels, as the test case says. SignIn() starts the handler's routine and runs the world
 * for ten frames, after which the outcome is read from the handler. The handler belongs to the
 * current world, so a NewPlayer has to exist first and the provider has to be in place before
 * signing in.
 */
using System.Text;

namespace Emberwild.Game.Tests;

public class AppleSignInTests
{
    /// <summary>
    /// The two flags decide which question is answered. A refusal is a task that has failed with
    /// OperationCanceledException.
    /// </summary>
    private sealed class AppleIds(bool knowsQuickly, bool knows) : IAppleIds
    {
        public event Action<string>? Revoked;
        public List<string> Asked { get; } = [];

        public Task<AppleId> QuickLoginAsync(string nonce) => Answer("quick " + nonce, knowsQuickly);
        public Task<AppleId> LoginAsync(string nonce) => Answer("asked " + nonce, knows);
        public void Revoke() => Revoked?.Invoke("gone");

        private Task<AppleId> Answer(string question, bool known)
        {
            Asked.Add(question);
            return known ? Task.FromResult(new AppleId("me", Encoding.UTF8.GetBytes("code"), Encoding.UTF8.GetBytes("token"))) : Task.FromException<AppleId>(new OperationCanceledException());
        }
    }

    private static AppleAuthHandler SignIn(World world)
    {
        var handler = AppleAuthHandler.Instance;
        var run = handler.Run(handler.SignInWithApple(tryQuickLogin: true));
        for (int i = 0; i < 10; i++) world.Frame();
        // AppleLoginWait is expected to be true once the routine has ended, after a failure as
        // well as a success. AppleLoginSuccess tells the two apart.
        Assert.True(handler.AppleLoginWait && !run.IsRunning);
        return handler;
    }

    /// <summary>
    /// The quick way is tried only where a user ID is stored from before. If it fails, the full
    /// question follows, and only if that fails too does the sign-in fail.
    /// </summary>
    [Theory]
    [InlineData(false, true, true, "asked")]
    [InlineData(true, true, true, "quick")]
    [InlineData(true, false, true, "quick asked")]
    [InlineData(true, false, false, "quick asked")]
    public void Whoever_was_here_before_is_asked_only_if_she_must(bool before, bool knowsQuickly, bool knows, string asked)
    {
        using var player = new NewPlayer();
        var (apple, settings) = (new AppleIds(knowsQuickly, knows), player.World.Get<Preferences>());
        if (before) settings.Set(AppleAuthHandler.APPLE_USER_ID_KEY, "me");
        player.World.Provide<IAppleIds>(apple);
        var handler = SignIn(player.World);
        Assert.Equal(asked, string.Join(' ', apple.Asked.Select(static question => question.Split(' ')[0])));
        // The provider is given the hash and not the raw nonce. Both questions must match the one
        // nonce that the handler still holds at the end.
        Assert.All(apple.Asked, question => Assert.EndsWith(" " + AppleAuthHandler.Sha256Hex(handler.RawNonce), question));
        Assert.Equal((knows, knows ? "token" : "", knows ? "code" : ""), (handler.AppleLoginSuccess, handler.IdToken, handler.AuthCode));
        apple.Revoke();
        Assert.False(settings.Has(AppleAuthHandler.APPLE_USER_ID_KEY));
    }

    [Fact]
    public void A_desktop_knows_no_Apple_IDs()
    {
        using var player = new NewPlayer();
        Assert.False(SignIn(player.World).AppleLoginSuccess);
        Assert.False(player.World.Finish(BackendClient.Instance.AuthApple));
    }
}
