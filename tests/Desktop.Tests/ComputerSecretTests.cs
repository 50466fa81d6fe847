using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Desktop.Tests;

public sealed class ComputerSecretTests : IDisposable
{
    private static readonly Invitation Friend = new("nest.example", 2021, new string('A', 64), "HONEYPOT");

    /// <summary>Missing, empty, cut, and what a power cut leaves.</summary>
    private static readonly byte[]?[] Damages = [null, [], new byte[31], new byte[32]];

    private readonly string folder = Directory.CreateTempSubdirectory("emberwild-secret").FullName;
    private readonly Preferences computer = new();
    private BoxText? told;

    private string Secret => Path.Combine(folder, "secret");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>What the friend's server sees of it.</summary>
    private string Start()
    {
        told = ComputerSecret.LookAfter(folder, computer, new Log());
        return ComputerSecret.For(Friend, folder);
    }

    private string BeFriends()
    {
        FriendServer.Invite(computer, Friend);
        string known = Start();
        Assert.Null(told);
        FriendServer.Accept(computer);
        return known;
    }

    private static void Damage(string file, byte[]? left)
    {
        if (left is null) File.Delete(file);
        else File.WriteAllBytes(file, left);
    }

    [Fact]
    public void OneOfTheTwoFilesIsEnoughForFriendsToKnowTheComputer()
    {
        string known = BeFriends();
        byte[] whole = File.ReadAllBytes(Secret);
        foreach (string file in (string[])[Secret, Secret + ".copy"])
            foreach (byte[]? left in Damages)
            {
                Damage(file, left);
                Assert.Equal((known, null), (Start(), told));
                Assert.Equal(whole, File.ReadAllBytes(file));
            }
    }

    [Fact]
    public void WhenBothAreGoneThePlayerIsToldOnceAndTheFileOfAnOlderFolderLeadsBack()
    {
        string known = BeFriends();
        byte[] older = File.ReadAllBytes(Secret);
        foreach (byte[]? left in Damages)
        {
            foreach (string file in (string[])[Secret, Secret + ".copy"]) Damage(file, left);
            string stranger = Start();
            Assert.NotEqual(known, stranger);
            Assert.Contains(Secret, told!.English);
            Assert.Equal((stranger, null), (Start(), told));

            File.WriteAllBytes(Secret, older);
            Assert.Equal(known, Start());
            // What she began meanwhile stays within reach as well.
            string former = Directory.GetFiles(folder, "secret-*").Single(file => told!.English.Contains(Path.GetFileName(file)));
            File.Move(former, Secret, overwrite: true);
            Assert.Equal(stranger, Start());
        }
    }

    /// <summary>Another program may hold it, and a folder in its place can't be read either.</summary>
    [Fact]
    public void WhatCantBeReadStaysAndWhereNeitherCanNobodyBecomesAStranger()
    {
        string known = BeFriends(), copy = Secret + ".copy", aside = Secret + ".aside";
        FileStream Hold(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.None);
        foreach (string file in (string[])[Secret, copy])
            using (Hold(file)) Assert.Equal((known, null), (Start(), told));

        void IsKept(string missing)
        {
            Assert.Contains(Secret, Assert.Throws<StartException>(Start).Text.English);
            Assert.Null(told);
            Assert.False(File.Exists(missing));
        }
        foreach (var (held, missing) in ((string, string)[])[(Secret, copy), (copy, Secret)])
        {
            File.Delete(missing);
            using (Hold(held)) IsKept(missing);
            Assert.Equal(known, Start());
        }
        File.Delete(copy);
        File.Move(Secret, aside);
        Directory.CreateDirectory(Secret);
        IsKept(copy);
        Directory.Delete(Secret);
        File.Move(aside, Secret);
        Assert.Equal(known, Start());
    }

    /// <summary>Two who begin with copies of one folder are two players.</summary>
    [Fact]
    public void WhoeverPlaysAtHomeHasNoSecretYet()
    {
        Assert.Null(ComputerSecret.LookAfter(folder, computer, new Log()));
        Assert.Empty(Directory.GetFiles(folder));
    }
}
