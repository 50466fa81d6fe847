/*
 * Checks which account a computer gets into and which adventures it is offered, against a running
 * server. The first test plays a long series of presses on pairs of computers; each Computer keeps
 * its own list of the accounts it should know, and every sign-in is compared with that list. The
 * second writes account records straight into a store, closes it, starts a server on the same
 * folder and looks at what players with matching secrets find there.
 */
using System.Net;
using Emberwild.Backend;
using Emberwild.Backend.Tests;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>A server never forgets which adventures a computer was let into.</summary>
public sealed class AdventureTests(House house) : IClassFixture<House>
{
    private enum Press { SetOff, SignOut, TypeCode, ChooseLast }

    [Fact]
    public void Whatever_she_presses_on_two_computers_she_sets_off_with_the_adventure_played_last_and_the_others_are_in_the_list()
    {
        const int Together = 40;
        var presses = Enum.GetValues<Press>().SelectMany(static press => new[] { (Press: press, First: true), (Press: press, First: false) }).ToArray();
        // One long walk in which any three presses come after each other, whatever they are.
        var (walk, seen) = (new[] { presses[^1], presses[^1] }.ToList(), new HashSet<object>());
        while (presses.Where(next => seen.Add((walk[^2], walk[^1], next))).Take(1).ToArray() is [var next]) walk.Add(next);
        // Four presses on two computers are 8 choices, so there are 8 * 8 * 8 = 512 triples. The
        // walk takes the first choice that makes a new triple and stops where none is left, so a
        // smaller count would mean that it got stuck early.
        Assert.Equal(presses.Length * presses.Length * presses.Length, seen.Count);
        // The walk has 512 + 2 = 514 steps, which gives 13 parts. Each part takes two steps more
        // than its forty, because a triple that begins at its step 39 ends at step 41 and would
        // otherwise be split between two pairs of computers.
        Parallel.For(0, walk.Count / Together + 1, part =>
        {
            using Computer first = new(house.Invitation), second = new(house.Invitation);
            foreach (var (press, isFirst) in walk.Skip(part * Together).Take(Together + 2)) (isFirst ? first : second).Do(press, isFirst ? second : first);
        });
    }

    private sealed class Computer : IDisposable
    {
        /// <summary>
        /// Starts the game again on the same computer: the secret is made once, outside the lambda,
        /// so each new player comes with the same one.
        /// </summary>
        private readonly Func<Player> come;
        /// <summary>
        /// What the server should remember of this computer: account ids without duplicates, the
        /// one played last in front. Whenever isSignedIn is true, the first is the account in use.
        /// </summary>
        private readonly List<string> known = [];
        private Player player;
        private bool isSignedIn;

        public Computer(Invitation server)
        {
            string secret = House.NewSecret();
            come = () => new(post => new RemoteServices(server, secret, post));
            player = come();
        }

        private IAccounts Accounts => player.Accounts;

        public void Do(Press press, Computer other)
        {
            switch (press)
            {
                case Press.SetOff:
                    // Whoever accepts an invitation to another address, or has played at home meanwhile, is asked although the server knows her.
                    if (isSignedIn) Come();
                    SetOff();
                    break;
                case Press.SignOut:
                    player.Wait(Accounts.SignOutAsync());
                    isSignedIn = false;
                    break;
                // Without anybody signed in on the other computer there is no code to type, and
                // the press does nothing.
                case Press.TypeCode when other.isSignedIn:
                    Enter(other.known[0], Credential.FromCode(other.player.Wait(other.Accounts.MakeCodeAsync()).Letters));
                    break;
                case Press.ChooseLast:
                    var adventures = player.Wait(Accounts.FindAdventuresAsync());
                    // Name and stage are those that SetOff wrote. The stage is the character code
                    // of the id's first letter, such as 97 for 'a', so a mix-up of two accounts is
                    // likely to show.
                    Assert.Equal(known.Select(static id => new Adventure(id, "Ann " + id[..4], id[0])), adventures);
                    // The last in the list is the one not played for longest. Entering it moves it
                    // to the front, so the next choice takes another if there are several; an
                    // empty list leaves all as it is.
                    if (adventures is [.., var last]) Enter(last.Account, Credential.FromAdventure(last));
                    break;
            }
        }

        private void Come()
        {
            player.Services.Dispose();
            player = come();
            Assert.Equal(isSignedIn ? known[0] : null, Accounts.Current?.Id);
        }

        private void SetOff()
        {
            player.Wait(player.Services.Games.SignInAsync());
            var credential = Credential.FromGames(player.Services.Games.ServerAuthCode);
            // A computer that knows an account must get back into the one played last, even if
            // that came by a code from the other computer. Only one that knows none gets a new
            // account, which needs its records written before it can be listed.
            if (known is [var last, ..])
            {
                Enter(last, credential);
                return;
            }
            string id = player.Wait(Accounts.SignInAsync(credential)).Id;
            player.Write($"LOGIN/{id}/100", """{"DB_INDEX":"2"}""", "login-100");
            player.Write($"userdatas/{id}", $$$"""{"Name":"Ann {{{id[..4]}}}","UserStat":{"HighestStage_Fire":"1","HighestStage_Wind":"{{{(int)id[0]}}}"}}""", "shard-100-2");
            isSignedIn = true;
            known.Add(id);
        }

        private void Enter(string expected, Credential credential)
        {
            Assert.Equal(expected, player.Wait(Accounts.SignInAsync(credential)).Id);
            isSignedIn = true;
            // Removing first keeps the list free of duplicates; for an account that is new here it
            // removes nothing.
            known.Remove(expected);
            known.Insert(0, expected);
        }

        public void Dispose() => player.Services.Dispose();
    }

    [Fact]
    public async Task Whoever_played_another_adventure_than_the_one_remembered_finds_both_and_what_is_gone_disturbs_nobody()
    {
        string folder = Directory.CreateTempSubdirectory("before").FullName;
        try
        {
            string known = House.NewSecret(), lost = House.NewSecret(), begun = House.NewSecret();
            // Closed at the end of its block, so that the server can open the same folder
            // afterwards.
            using (var before = LocalBackend.Open(Path.Combine(folder, "saves.db")))
            {
                var keeper = new Player(before);
                keeper.Wait(((LocalServices)keeper.Services).Session.WriteAsync(documents =>
                {
                    foreach (string id in (string[])["look", "real"])
                    {
                        documents.Write(LocalAccounts.Database, ["users", id], Json.Parse("""{"provider":"games","name":""}"""));
                        documents.Write("shard-100-0", ["userdatas", id], Json.Parse($$"""{"Name":"{{id}}"}"""));
                    }
                    documents.Write(LocalAccounts.Database, ["links", "games", Wire.NameOf(known)], "look");
                    documents.Write(LocalAccounts.Database, ["devices", Wire.NameOf(known)], "real");
                    documents.Write(LocalAccounts.Database, ["links", "games", Wire.NameOf(lost)], "gone");
                    documents.Write(LocalAccounts.Database, ["users", "blank"], Json.Parse("""{"provider":"games","name":""}"""));
                    documents.Write(LocalAccounts.Database, ["links", "games", Wire.NameOf(begun)], "blank");
                    documents.Write(LocalAccounts.Database, ["others", Wire.NameOf(begun)], Json.Array(["real"]));
                    return true;
                }));
            }
            await using var server = await GameServer.StartAsync(new Options { Data = folder, Only = IPAddress.Loopback, Port = 0 }, Village.Empty);
            Player Come(string secret) => new(post => new RemoteServices(server.Invitation, secret, post));
            var ann = Come(known);
            ann.Wait(ann.Accounts.SignOutAsync());
            var adventures = ann.Wait(ann.Accounts.FindAdventuresAsync());
            // The account under the device comes before the one that the games link names.
            Assert.Equal(["real", "look"], adventures.Select(static one => one.Player));

            // Setting off leads to the first, also if nothing can be read of it. The list holds the others.
            var cat = Come(begun);
            Assert.Equal([new Adventure("blank", User.Numbered, 0), new Adventure("real", "real", 0)], cat.Wait(cat.Accounts.FindAdventuresAsync()));

            // Her account is gone, or was never there.
            var eve = Come(lost);
            Assert.Empty(eve.Wait(eve.Accounts.FindAdventuresAsync()));
            // Ann's entry is of no use with another secret, although the account in it exists.
            Assert.Equal(ServiceError.Refused, eve.Refusal(eve.Accounts.SignInAsync(Credential.FromAdventure(adventures[0]))));
            eve.Wait(eve.Services.Games.SignInAsync());
            // The link to an account that is gone must neither bring it back nor lead into
            // somebody else's; she gets a new one.
            Assert.DoesNotContain(eve.Wait(eve.Accounts.SignInAsync(Credential.FromGames(eve.Services.Games.ServerAuthCode))).Id, (string[])["gone", "look", "real"]);
            foreach (var player in (Player[])[ann, cat, eve]) player.Services.Dispose();
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
