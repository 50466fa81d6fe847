/*
 * Checks how an adventure is written to a backup folder and taken up again on another computer,
 * under another account or after damage. The backends here and there stand for two computers and
 * outlive the sessions opened on them. Play() opens a session and chooses the folder "shared",
 * PlayAWhile() fills an adventure up to stage 120, and BackUp() leaves one such backup made on the
 * first computer. A downloaded adventure is read in a new session, because the one that fetched it
 * can't save any more. The tests tell adventures apart by their stage.
 */
using Emberwild.Backend;
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class BackupTests : IDisposable
{
    private readonly LocalBackend here = NewGame.Services(), there = NewGame.Services();
    /// <summary>
    /// Handed to several sessions in a row, it makes them visits of the same person. A session
    /// without it gets no settings from the test.
    /// </summary>
    private readonly Preferences computer = new();
    private readonly TemporaryFolder folder = new();

    /// <summary>
    /// Asked for anew at each use and never kept, because the instance belongs to the session that
    /// is open.
    /// </summary>
    private static BackendClient Client => BackendClient.Instance;

    public void Dispose()
    {
        here.Dispose();
        there.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The folder is chosen after the start, as the client must exist for that. A test that wants
    /// another folder sets it after this call.
    /// </summary>
    private Session Play(LocalBackend backend, Preferences? settings = null, ulong seed = 1)
    {
        var session = new Session(backend, settings, seed: seed).Start();
        Choose("shared");
        return session;
    }

    private void Choose(string name) => Client.BackupFolder = Directory.CreateDirectory(folder.At(name)).FullName;

    /// <summary>Something in every part of an adventure.</summary>
    private static void PlayAWhile()
    {
        Me.CreateStatistics();
        Veteran.Begin();
        Veteran.Collect();
        // Quotes, a backslash, a line break and Korean letters, so that a mistake in escaping
        // would show when the backup is compared.
        PostData.Instance.PushPostBox("Hello", "\"There\" \\ \n 안녕", 0, "700003", 5);
        QuestsData.Instance.Append(QuestBehaviour.slain_monster, 17);
        RiftDungeonData.Instance.Select(1);
        AdventDungeonData.Instance.GetCurrentSeasonInstance(AdventDungeonData.Instance.GetOpenAdventDungeonInfo()!);
        AdventDungeonData.Instance.CURRENT_TICKET_COUNT = 4;
        AdventDungeonData.Instance.SetNextChargeTime();
        // Other tests recognise this adventure by its stage 120.
        StagesData.Instance.CurrStage = 120;
        StagesData.Instance.CurrStageAttr = EAttr.Fire;
    }

    /// <summary>
    /// Assert.Throws wants the exact type, so this accepts only a backup that could not be written.
    /// Fault() below is for the other errors of the service.
    /// </summary>
    private static ServiceError Refusal(Session session) => Assert.Throws<NotBackedUpException>(() => session.Do(Client.UploadCloudSaveAsync)).Error;

    private static ServiceError Fault(Session session, Func<Task> work) => Assert.Throws<ServiceException>(() => session.Do(work)).Error;

    private string BackUp()
    {
        using var session = Play(here);
        PlayAWhile();
        session.Do(Client.UploadCloudSaveAsync);
        // Single() also checks that one upload leaves one file and nothing half written beside it.
        return Directory.GetFiles(folder.At("shared")).Single();
    }

    [Fact]
    public void An_adventure_goes_on_whole_on_another_computer_under_its_account()
    {
        Dictionary<string, string> left;
        using (var session = Play(here))
        {
            PlayAWhile();
            session.Do(Client.UploadCloudSaveAsync);
            left = Session.Everything();
        }
        (string, string, int) account;
        using (var session = Play(there, computer, seed: 2))
        {
            Assert.True(Client.IsNewcomer);
            account = (Me.ThisUser.Uid, Me.ThisUser.UserUid, Client.DbIndex);
            // A summary that is missing becomes the default tuple, so that the comparison fails
            // with readable values and not with a null reference.
            session.Do(async () => Assert.Equal((120, (int)EAttr.Fire, 146), await Client.GetCloudSaveSummaryAsync() is { } found ? (found.CurrStage, found.CurrStageAttr, found.BestHighestStage) : default));
            session.Do(Client.DownloadCloudSaveAsync);
            // What the old game still does is nobody's any more.
            Me.Income(ECurrency.Gold, 5);
            // After the download the running session has lost its right to save. Otherwise its
            // next save would write the old adventure over the new one.
            Assert.False(session.Save());
        }
        using var again = Play(there, computer, seed: 3);
        Assert.False(Client.IsNewcomer || BackendClient.LacksData);
        // The account keeps its own ids although the adventure is another one. They are then set
        // to those in the old record, and AdventureId and Past are emptied, because these may
        // differ. Everything else has to be as it was on the first computer.
        Assert.Equal(account, (Me.ThisUser.Uid, Me.ThisUser.UserUid, Me.ThisUser.DB_INDEX));
        (Me.ThisUser.Uid, Me.ThisUser.UserUid, Me.ThisUser.DB_INDEX) = Ids(left["userdatas"]);
        (Me.ThisUser.AdventureId, Me.ThisUser.Past) = ("", Json.Null);
        Session.IsAsBefore(left);
        Assert.True(again.Save());
    }

    /// <summary>
    /// "is var user" matches whatever Parse returns and only gives it a name within the expression.
    /// </summary>
    private static (string, string, int) Ids(string record) => Json.Parse(record) is var user ? (user["Uid"].AsText, user["UserUid"].AsText, user["DB_INDEX"].AsInt) : default;

    [Fact]
    public void While_nothing_can_be_stored_the_adventure_goes_on_as_it_is()
    {
        BackUp();
        using var session = Play(there, computer);
        session.Do(Client.GetCloudSaveSummaryAsync);
        // From here on nothing that is written gets done. The save below hangs, and the download
        // gives up with a timeout.
        there.Faults.Hold();
        Me.Income(ECurrency.Gold, 5);
        var saved = Client.SaveAllModified();
        Assert.Throws<TimeoutException>(() => session.Do(Client.DownloadCloudSaveAsync));
        there.Faults.Release();
        // Once storage answers again, the waiting save succeeds and so does a new one. A download
        // that failed must not take away the session's right to save, as a successful one does.
        Assert.True(session.World.Finish(() => saved));
        Assert.True(session.Save());
    }

    /// <summary>Wherever it is cut or changed, and whatever else lies there under its name.</summary>
    [Fact]
    public void A_damaged_file_is_refused_and_changes_nothing()
    {
        string file = BackUp();
        byte[] sound = File.ReadAllBytes(file);
        using var session = Play(there, computer);
        session.Save();
        var before = Session.Everything();
        // Empty, an empty object, cut after 40 bytes, without the last byte, with a blank added,
        // and 24 copies with one bit changed. Their places are spread evenly from the first byte
        // to the last: with 2301 bytes they would be 0, 100, 200 and so on up to 2300.
        byte[][] harmed = [[], "{}"u8.ToArray(), sound[..40], sound[..^1], [.. sound, 32], .. Enumerable.Range(0, 24).Select(i => Flip(sound, i * (sound.Length - 1) / 23))];
        foreach (byte[] content in harmed)
        {
            File.WriteAllBytes(file, content);
            Assert.Equal(ServiceError.Damaged, Fault(session, Client.DownloadCloudSaveAsync));
            // A file that turned out to be damaged is no longer offered.
            Assert.Null(Client.GetCachedCloudSaveSummary());
        }
        Session.IsAsBefore(before);
        Assert.True(session.Save());
    }

    private static byte[] Flip(byte[] content, int at)
    {
        // Works on a copy, since the sound bytes are used for all the other cases. The exclusive
        // or with 1 changes the byte whatever its value is.
        byte[] other = [.. content];
        other[at] ^= 1;
        return other;
    }

    /// <summary>Files that say of themselves that they are whole.</summary>
    [Theory]
    [InlineData("Domains", "userdatas", "", ServiceError.Damaged)]
    [InlineData("Domains", "userdatas", """{"Lv":"4"}""", ServiceError.Damaged)]
    [InlineData("Domains", "items", """{"itemArray":"gone"}""", ServiceError.Damaged)]
    [InlineData("Domains", "quests", "[]", ServiceError.Damaged)]
    [InlineData("Documents", "userdatas", "[]", ServiceError.Damaged)]
    [InlineData("", "Version", "99.0.0", ServiceError.Newer)]
    public void Whoever_edits_a_backup_harms_nothing(string part, string name, string text, ServiceError expected)
    {
        BackUp();
        using var session = Play(there, computer);
        session.Save();
        var before = Session.Everything();
        // Written through the service and not straight to the disk, so the file passes as whole
        // and the harm has to be found in its contents.
        session.Do(async () =>
        {
            var backups = World.Current.Get<IServices>().Backups;
            var found = Assert.Single(await backups.ReadAsync(Client.BackupFolder));
            // Each record lies in the backup as a text inside the JSON. An empty part means that
            // the name stands at the top level, as Version does.
            var content = Json.Parse(found.Text!);
            (part.Length > 0 ? content[part] : content)[name] = text;
            await backups.WriteAsync(Client.BackupFolder, found.Name, content.ToString());
        });
        Assert.Equal(expected, Fault(session, Client.DownloadCloudSaveAsync));
        Session.IsAsBefore(before);
        Assert.True(session.Save());
    }

    [Fact]
    public void What_a_backup_doesnt_know_yet_is_as_somebody_new_has_it()
    {
        BackUp();
        using (var session = Play(there, computer))
        {
            // She has a letter of her own before she changes over. Finding none at the end shows
            // that the missing part begins anew and isn't left over from her old adventure.
            PlayAWhile();
            session.Do(async () =>
            {
                var backups = World.Current.Get<IServices>().Backups;
                var found = Assert.Single(await backups.ReadAsync(Client.BackupFolder));
                var content = Json.Parse(found.Text!);
                content["Domains"].Remove(PostData.Instance.SaveKey);
                await backups.WriteAsync(Client.BackupFolder, found.Name, content.ToString());
            });
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using var again = Play(there, computer);
        Assert.Equal((0, 120), (PostData.Instance.Count, StagesData.Instance.CurrStage));
    }

    [Fact]
    public void A_disk_that_is_full_costs_neither_the_backup_nor_the_adventure()
    {
        string file = BackUp();
        byte[] sound = File.ReadAllBytes(file);
        using var session = Play(there, computer);
        // Looks up the backups while the disk still works, so that the summary is there to be
        // compared after the failures.
        session.Do(Client.HasCloudSaveAsync);
        session.Save();
        var before = Session.Everything();
        // One failed write refuses the upload. With the disk full the download fails as well,
        // before it has changed anything.
        there.Faults.FailWrites(1);
        Assert.Equal(ServiceError.StorageFailed, Refusal(session));
        there.Faults.FillDisk(100);
        Assert.Equal(ServiceError.StorageFull, Fault(session, Client.DownloadCloudSaveAsync));
        there.Faults.FillDisk(0);
        // The same bytes and no second file: neither failure has touched the backup or left
        // something beside it.
        Assert.Equal(sound, File.ReadAllBytes(Directory.GetFiles(folder.At("shared")).Single()));
        Assert.Equal(120, Client.GetCachedCloudSaveSummary()!.CurrStage);
        Session.IsAsBefore(before);
        Assert.True(session.Save());
    }

    /// <summary>It begins as her own, so it would be taken for a later state of that.</summary>
    [Fact]
    public void A_developers_trial_never_takes_the_place_of_her_own_backup()
    {
        BackUp();
        using var session = Play(there, computer);
        PlayAWhile();
        session.Do(Client.UploadCloudSaveAsync);
        int[] stages = Leaf(session);
        // From here on the session only tries things out. It may neither upload nor download,
        // whichever backup is shown.
        Client.LetGo(Hold.Trial);
        StagesData.Instance.CurrStage = 90;
        Assert.Equal(ServiceError.Refused, Fault(session, Client.UploadCloudSaveAsync));
        Client.TurnCloudSave(1);
        Assert.False(Client.ShowsOwnCloudSave);
        Assert.Equal(ServiceError.Refused, Fault(session, Client.DownloadCloudSaveAsync));
        Assert.Equal(stages, Leaf(session));
    }

    /// <summary>Two who share a computer, and its folder for backups.</summary>
    [Fact]
    public void Nobodys_adventure_is_written_over_by_somebody_elses()
    {
        BackUp();
        using (var session = Play(there, computer))
        {
            // The statistics must exist before the next line gives this adventure a creation date
            // and a stage of its own.
            Me.CreateStatistics();
            (Me.ThisUser.UserStat.CreateDate, StagesData.Instance.CurrStage) = (77, 5);
            session.Do(Client.UploadCloudSaveAsync);
            session.Save();
        }
        using (var session = Play(there, computer))
        {
            session.Do(Client.GetCloudSaveSummaryAsync);
            // Her own comes first, although the other one in the folder is much further on.
            Assert.Equal((5, true), (Client.GetCachedCloudSaveSummary()!.CurrStage, Client.ShowsOwnCloudSave));
            // Never uploaded by the test. It is the download that backs up the adventure she
            // leaves, which is why 9 and not 5 is found at the end.
            StagesData.Instance.CurrStage = 9;
            Client.TurnCloudSave(1);
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using var again = Play(there, computer);
        Assert.Equal(120, StagesData.Instance.CurrStage);
        StagesData.Instance.CurrStage = 121;
        again.Do(Client.UploadCloudSaveAsync);
        int[] stages = Leaf(again);
        // 9 is what she left, 120 the backup she went on from, and 121 her progress since then.
        // The 120 stays because somebody else may still be playing it.
        Assert.Equal([9, 120, 121], stages.Order());
        Assert.Equal(121, stages[0]);
    }

    /// <summary>The other one is that of a friends' server, say, and newer.</summary>
    [Fact]
    public void Whoevers_record_cant_be_read_is_offered_her_own_adventure_first()
    {
        (here.Time as ManualTime)!.Advance(TimeSpan.FromHours(1));
        BackUp();
        using (var session = Play(there, computer))
        {
            PlayAWhile();
            StagesData.Instance.CurrStage = 55;
            session.Do(Client.UploadCloudSaveAsync);
            session.Save();
            // Spoils the record in storage behind the game's back, after the last save, which
            // would otherwise write a sound one over it.
            session.Do(() => Client.GetShardRootReference().Child("userdatas", Client.GetUserId()).SetRawAsync("""{"Lv":"4"}"""));
        }
        // Signs in and loads in separate steps, because Start(), as Play() uses it, would already
        // fail at the loading that is tested here.
        using var again = new Session(there, computer);
        again.SignIn();
        Assert.Throws<ServiceException>(again.Load);
        again.Do(Client.HasCloudSaveAsync);
        Assert.Equal((55, 2), (Client.GetCachedCloudSaveSummary()!.CurrStage, Client.CloudSaveCount));
    }

    [Fact]
    public void A_raid_pays_once_whichever_adventure_goes_on()
    {
        // Puts in a finished raid that names the present user as the one who cleared it, and tells
        // whether there was a reward to collect.
        static bool Collects()
        {
            // As the community tells it to the account.
            RaidData.Instance.myRaidData.Parse(Json.Parse($$"""
                {"UUID":7,"GRADE":2,"RAID_INFO_TEMPLATE_KEY":104,"START_TIME":{{ServerTime.Now.Ticks}},"LIST_STAGE_INFO":[{"RAID_STAGE_STATUS":3,"CLEAR_USER_UUID":"{{Me.ThisUser.UserUid}}"}]}
                """));
            return RaidData.Instance.Collect() is not null;
        }
        BackUp();
        using (var session = Play(there, computer))
        {
            Assert.True(Collects());
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using var again = Play(there, computer);
        // The adventure from the backup has never collected this raid, yet the second attempt gets
        // nothing. So it is the account that remembers the payment and not the adventure.
        Assert.Equal((120, false), (StagesData.Instance.CurrStage, Collects()));
    }

    [Fact]
    public void Whatever_a_backup_may_lack_has_a_name()
    {
        using var session = Play(here);
        // Except() leaves the stores for which there is no text. Whoever adds a store has to add
        // its "UI/Part_" text as well. UserData is the one store that needs none here.
        Assert.Empty(BackendClient.Stores.Where(static store => store is not UserData).Select(static store => $"UI/Part_{store.SaveKey}").Except(Content.Texts().Keys));
    }

    /// <summary>The stages of all backups, in the order in which they are shown. The first is shown again.</summary>
    private static int[] Leaf(Session session)
    {
        // The list is looked up anew and then turned once per backup, which leads back to the
        // first.
        session.Do(Client.GetCloudSaveSummaryAsync);
        return [.. Enumerable.Range(0, Client.CloudSaveCount).Select(static _ =>
        {
            int stage = Client.GetCachedCloudSaveSummary()!.CurrStage;
            Client.TurnCloudSave(1);
            return stage;
        })];
    }

    /// <summary>
    /// Works because Leaf() ends at the first backup, so the index is the number of turns from
    /// there. The stage must be in the list, since IndexOf gives -1 otherwise. Of two backups with
    /// the same stage it takes the one shown first.
    /// </summary>
    private static void TurnTo(Session session, int stage) => Client.TurnCloudSave(Array.IndexOf(Leaf(session), stage));

    [Fact]
    public void Whoever_changes_over_in_her_first_session_finds_her_own_adventure_again()
    {
        BackUp();
        using (var session = Play(there, computer))
        {
            PlayAWhile();
            // Backed up by nothing but the download that follows, although this is her first
            // session and she has no backup yet.
            StagesData.Instance.CurrStage = 55;
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using var again = Play(there, computer);
        Assert.Equal([55, 120], Leaf(again).Order());
    }

    /// <summary>A newcomer carried on with the backup of somebody who plays on as well. Each time she changes over, she can come back.</summary>
    [Fact]
    public void Two_adventures_that_began_from_the_same_backup_stay_apart()
    {
        BackUp();
        // Makes her a second player of the adventure whose backup stands at 120.
        using (var session = Play(there, computer)) session.Do(Client.DownloadCloudSaveAsync);
        for (int stage = 713; stage < 715; stage++)
        {
            using (var session = Play(there, computer))
            {
                StagesData.Instance.CurrStage = stage;
                // In each round she leaves her own for the one at 120, plays that on to 5 and
                // uploads it, and then turns back to the stage she left. Each change happens
                // between two sessions, because the download ends the first.
                TurnTo(session, 120);
                Assert.False(Client.ShowsOwnCloudSave);
                session.Do(Client.DownloadCloudSaveAsync);
            }
            using (var session = Play(there, computer))
            {
                Assert.Equal(120, StagesData.Instance.CurrStage);
                StagesData.Instance.CurrStage = 5;
                session.Do(Client.UploadCloudSaveAsync);
                // What she went on with from 120 is her own after the upload, and the one she left
                // isn't until she returns to it.
                Assert.True(Client.ShowsOwnCloudSave);
                TurnTo(session, stage);
                Assert.False(Client.ShowsOwnCloudSave);
                session.Do(Client.DownloadCloudSaveAsync);
            }
        }
        using var last = Play(there, computer);
        TurnTo(last, 714);
        Assert.True(Client.ShowsOwnCloudSave);
        // Each of the two rounds has left a branch at 5. The 120 they began from is untouched, and
        // 714 has taken the place of 713, because those are one and the same adventure.
        Assert.Equal([5, 5, 120, 714], Leaf(last).Order());
    }

    /// <summary>Weeks of that fill neither the folder nor the list, and what was played on one of them alone is never lost.</summary>
    [Fact]
    public void Whoever_goes_to_and_fro_between_two_computers_leaves_few_backups_behind()
    {
        (LocalBackend Backend, Preferences Settings)[] computers = [(here, new()), (there, computer)];
        using (var session = Play(here, computers[0].Settings))
        {
            PlayAWhile();
            session.Do(Client.UploadCloudSaveAsync);
            session.Save();
        }
        for (int day = 1; day <= 12; day++)
        {
            // Odd days are played on the second computer, even days on the first, where the
            // adventure began.
            var (backend, settings) = computers[day % 2];
            // Both clocks go on together, so that the dates of the backups can be compared across
            // the computers.
            foreach (var (one, _) in computers) (one.Time as ManualTime)!.Advance(TimeSpan.FromDays(1));
            using (var session = Play(backend, settings))
            {
                // On the fifth day she first plays here for long.
                if (day == 5) UserData.UserStat.AddPlayTime(TimeSpan.TicksPerHour);
                if (day == 5) StagesData.Instance.CurrStage = 900;
                // Day 1 takes up 120 and leaves 121, day 2 takes up 121, and so on, until day 12
                // leaves 132.
                TurnTo(session, 120 + day - 1);
                session.Do(Client.DownloadCloudSaveAsync);
            }
            using (var session = Play(backend, settings))
            {
                Assert.Equal(120 + day - 1, StagesData.Instance.CurrStage);
                UserData.UserStat.AddPlayTime(TimeSpan.TicksPerHour);
                StagesData.Instance.CurrStage++;
                session.Do(Client.UploadCloudSaveAsync);
                session.Save();
            }
        }
        using var last = Play(here, computers[0].Settings);
        // The last four states of the shared adventure remain, and the older ones are cleared
        // away. 900 was played on one computer only and is part of no later state, so it stays
        // however old it gets.
        Assert.Equal([129, 130, 131, 132, 900], Leaf(last).Order());
    }

    /// <summary>Such as one from a copied data folder, or from a computer that was set back to an older day.</summary>
    [Fact]
    public void An_older_state_is_backed_up_beside_the_one_that_is_further_on()
    {
        using var session = Play(here);
        PlayAWhile();
        // Uses one number as hours played and as stage. The time added is the difference to the
        // present total, which is negative when the test goes back, say from 100 hours to 60.
        void BackUpAfter(int hours)
        {
            UserData.UserStat.AddPlayTime(hours * TimeSpan.TicksPerHour - UserData.UserStat.TotalPlayTime);
            StagesData.Instance.CurrStage = hours;
            (here.Time as ManualTime)!.Advance(TimeSpan.FromDays(1));
            session.Do(Client.UploadCloudSaveAsync);
            Assert.Equal((hours, true), (Client.GetCachedCloudSaveSummary()!.CurrStage, Client.ShowsOwnCloudSave));
        }
        // Whichever of the two she plays, the other loses nothing, and no third file comes.
        for (int day = 0; day < 5; day++)
        {
            BackUpAfter(100 + day);
            BackUpAfter(60 + day);
            // The one just written comes first. On each day 100 + day replaces the backup further
            // on and 60 + day the older one, so two files are all there ever are.
            Assert.Equal([60 + day, 100 + day], Leaf(session));
        }
        // Goes on from 104 and takes its place, while 64 stays.
        BackUpAfter(200);
        Assert.Equal([200, 64], Leaf(session));
        // Also when the clock was set back with it.
        (here.Time as ManualTime)!.Set(here.Time.GetUtcNow().AddDays(-100));
        BackUpAfter(65);
        // 65 replaces 64 although its date is the earlier one. The list looked up anew begins with
        // 200, which bears the later date.
        Assert.Equal([200, 65], Leaf(session));
    }

    /// <summary>A computer with a folder for documents.</summary>
    private sealed class Desk(Preferences computer, string documents) : SystemInfo(computer)
    {
        /// <summary>
        /// Leads the folder "Emberwild", used as a fallback among the documents, into the temporary
        /// folder of the test.
        /// </summary>
        public override string Documents => documents;
    }

    /// <summary>
    /// Her own folder still exists and is used again. It is gone, so the documents take its place.
    /// It is the friend's stick itself, which doesn't count as a place of her own, so again the
    /// documents do.
    /// </summary>
    [Theory]
    [InlineData("shared", true, "shared")]
    [InlineData("drawer", false, "Emberwild")]
    [InlineData("stick", true, "Emberwild")]
    public void Whoever_goes_on_from_a_friends_stick_keeps_her_own_where_it_was(string own, bool there, string kept)
    {
        BackUp();
        string stick = folder.At("stick");
        // Takes the friend's backup away from "shared", which Play() then makes again as an empty
        // folder.
        Directory.Move(folder.At("shared"), stick);
        // Needs "this", because the parameter there hides the field.
        using (var session = Play(this.there, computer))
        {
            session.World.Provide<SystemInfo>(new Desk(computer, folder.Path));
            Choose(own);
            PlayAWhile();
            (Me.ThisUser.UserStat.CreateDate, StagesData.Instance.CurrStage) = (77, 5);
            session.Do(Client.UploadCloudSaveAsync);
            if (!there) Directory.Delete(folder.At(own), recursive: true);
            Client.BackupFolder = stick;
            session.Do(Client.GetCloudSaveSummaryAsync);
            // To be on the safe side she also backs up there.
            session.Do(Client.UploadCloudSaveAsync);
            StagesData.Instance.CurrStage = 6;
            TurnTo(session, 120);
            // Keeper names the folder that took the adventure she leaves. It isn't the stick,
            // although the stick is open and has a backup of hers too.
            Assert.Equal(folder.At(kept), session.World.Finish(Client.DownloadCloudSaveAsync)!.Keeper);
        }
        Directory.Delete(stick, recursive: true);
        // The friend is gone with it. Even signed out she finds her own again.
        using var again = Play(NewGame.Services(), computer);
        again.World.Provide<SystemInfo>(new Desk(computer, folder.Path));
        Client.BackupFolder = stick;
        again.Do(async () => Assert.True(await Client.HasCloudSaveAsync()));
        // 6 was reached after the last upload, so this is the state that the download saved when
        // she changed over.
        Assert.Equal(6, Client.GetCachedCloudSaveSummary()!.CurrStage);
    }

    /// <summary>Whichever of them it is, and whatever is the matter with the others.</summary>
    [Theory]
    [InlineData("shared")]
    [InlineData("drawer")]
    [InlineData("Emberwild")]
    public void One_folder_that_takes_her_adventure_is_enough(string good)
    {
        BackUp();
        using var session = Play(there, computer);
        session.World.Provide<SystemInfo>(new Desk(computer, folder.Path));
        PlayAWhile();
        StagesData.Instance.CurrStage = 5;
        Choose("drawer");
        session.Do(Client.UploadCloudSaveAsync);
        Choose("shared");
        // Chosen while all folders can still be read. The download further down has to work from
        // this even where "shared" is gone.
        TurnTo(session, 120);
        foreach (string other in new[] { "shared", "drawer", "Emberwild" }.Where(one => one != good))
        {
            // Delete() throws for a folder that doesn't exist, so the upload above must have
            // filled "Emberwild" too. The file put in its place keeps the game from making the
            // folder again.
            Directory.Delete(folder.At(other), recursive: true);
            File.WriteAllText(folder.At(other), "no folder");
        }
        var own = session.World.Finish(Client.DownloadCloudSaveAsync)!;
        // OpenRefused tells that the folder now open didn't take the backup, even though another
        // one did.
        Assert.Equal((folder.At(good), good != "shared"), (own.Keeper, own.OpenRefused));
        // The usual one is made where it isn't there. Only protected documents keep it from that.
        var expected = new[] { ("shared", ServiceError.Unavailable), ("drawer", ServiceError.Unavailable), ("Emberwild", ServiceError.StorageFailed) }
            .Select(one => new BackupPlace(folder.At(one.Item1), one.Item1 == good ? null : one.Item2));
        // The order counts: first the open folder, then the one used before, then the documents.
        // Null marks the place that took the adventure.
        Assert.Equal(expected, own.Places);
    }

    [Fact]
    public void A_full_stick_is_called_full()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a file that is always full.");
        using var session = Play(here);
        // Runs in the middle of a backup and fails with the system's own error for a full disk, so
        // the translation of that error is tested as well.
        here.Faults.BackupUnderWay = static () => File.WriteAllText("/dev/full", "crumbs");
        Assert.Equal(ServiceError.StorageFull, Refusal(session));
    }

    [Theory]
    [InlineData("link")]
    [InlineData("Emberwild/")]
    [InlineData("link/../Emberwild")]
    public void One_place_under_two_names_counts_once(string name)
    {
        File.CreateSymbolicLink(folder.At("link"), Directory.CreateDirectory(folder.At("Emberwild")).FullName);
        using var session = Play(here, computer);
        session.World.Provide<SystemInfo>(new Desk(computer, folder.Path));
        // Set straight in the preferences, so that the path reaches the game just as it is spelled
        // here.
        computer.Set("BackupFolder", folder.At(name));
        // Under the link she writes there twice, and each waits for the other halfway.
        using var halfway = new Barrier(name == "link" ? 2 : 1);
        here.Faults.BackupUnderWay = () => halfway.SignalAndWait();
        var places = session.World.Finish(Client.UploadCloudSaveAsync).Places;
        // A slash at the end and a way through ".." are resolved from the text alone, so these
        // cases give the plain path. A link can't be seen in the text and keeps its name, but the
        // place is still listed once and holds one file.
        Assert.Equal([new(folder.At(name == "link" ? name : "Emberwild"), null)], places);
        Assert.Single(Directory.GetFiles(folder.At("Emberwild")));
    }

    /// <summary>Also from when each name had only one. Whoever shares the folder may be writing just now.</summary>
    [Fact]
    public void What_killed_games_have_left_of_a_backup_goes_after_a_while()
    {
        using var session = Play(here);
        string[] left = [.. new[] { "one.emberwild.new", "one.emberwild.2.new", "one.emberwild", "other.emberwild.3.new" }.Select(name => folder.At("shared/" + name))];
        foreach (string file in left) File.WriteAllText(file, "half of it");
        // All but the last are made two days old. The old ones ending in ".new" are removed.
        // "one.emberwild" is just as old but has the name of a finished backup, and the last may
        // still be in the making.
        foreach (string file in left.SkipLast(1)) File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddDays(-2));
        session.Do(Client.UploadCloudSaveAsync);
        Assert.Equal([false, false, true, true], left.Select(File.Exists));
    }

    /// <summary>What is left of an adventure lies beside the whole one of last week.</summary>
    [Fact]
    public void What_can_still_be_read_is_backed_up_before_another_adventure_takes_its_place()
    {
        BackUp();
        using (var session = Play(there, computer))
        {
            PlayAWhile();
            StagesData.Instance.CurrStage = 700;
            session.Do(Client.UploadCloudSaveAsync);
            (there.Time as ManualTime)!.Advance(TimeSpan.FromDays(7));
            StagesData.Instance.CurrStage = 713;
            session.Save();
            // The dragons become unreadable after the save, so the next session starts without
            // them.
            session.Do(() => Client.GetShardRootReference().Child("dragons", Me.ThisUser.UserUid).SetRawAsync("""{"dragonArray":"gone"}"""));
        }
        using (var session = Play(there, computer))
        {
            Assert.True(BackendClient.LacksData);
            // Before she signs out.
            StagesData.Instance.CurrStage = 712;
            session.Do(Client.UploadCloudSaveAsync);
            // The whole backup of last week comes first, and the incomplete one stands beside it
            // without replacing it. The other player's is last.
            Assert.Equal([700, 712, 120], Leaf(session));
            Assert.Empty(Client.LackingInCloudSave);
            Client.TurnCloudSave(1);
            Assert.Equal(["dragons"], Client.LackingInCloudSave);
            StagesData.Instance.CurrStage = 713;
            TurnTo(session, 120);
            string shared = Client.BackupFolder, lost = folder.At("lost");
            Directory.Move(shared, lost);
            // A file in place of the folder: 713 can't be backed up, so the download has to give
            // up before it changes anything.
            File.WriteAllText(shared, "no folder");
            Assert.Throws<NotBackedUpException>(() => session.Do(Client.DownloadCloudSaveAsync));
            File.Delete(shared);
            Directory.Move(lost, shared);
            // The backup she chose is still shown after the failure, so the second attempt needs
            // no new choice.
            Assert.Equal(120, Client.GetCachedCloudSaveSummary()!.CurrStage);
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using (var session = Play(there, computer))
        {
            // 713 has replaced 712, as both lack the same part. 700 stays because it is the only
            // one that still has the dragons.
            Assert.Equal([120, 700, 713], Leaf(session).Order());
            TurnTo(session, 713);
            session.Do(Client.DownloadCloudSaveAsync);
        }
        using var last = Play(there, computer);
        // Going on from the incomplete backup gives an adventure that can be played, with a deck
        // that isn't empty.
        Assert.False(BackendClient.LacksData);
        Assert.Equal(713, StagesData.Instance.CurrStage);
        Assert.NotEmpty(DeckData.Instance.CurrDeck.Dragons);
        last.Do(Client.UploadCloudSaveAsync);
        // Even a complete upload later on doesn't clear away the backup with her old dragons.
        Assert.Contains(700, Leaf(last));
    }

    [Theory]
    [InlineData(1, 100)]
    [InlineData(100, 1)]
    public void What_runs_lasts_as_long_on_a_server_of_another_time_zone(int from, int to)
    {
        // Reads four things that run out, each through the call that the game offers for it.
        static (TimeSpan, TimeSpan, string?, string) Left() =>
            (Boost.GameSpeed.Left, ExpeditionData.Instance.TimeLeft, Me.TicketAttrStage!.GetChargeRemainText(), AdventDungeonData.Instance.RemainTimeStr());
        // The server is chosen in the settings before the session starts, since its time zone
        // decides what ServerTime.Now gives.
        static Preferences At(int server)
        {
            var settings = new Preferences();
            settings.Set("SelectServerName", server);
            return settings;
        }
        (TimeSpan, TimeSpan, string?, string) left;
        using (var session = Play(here, At(from)))
        {
            PlayAWhile();
            // Stored as an hour of the server's clock. Carried over unchanged to a server of
            // another zone, it would end too early or too late by the difference.
            UserData.UserStat.SpeedBuff_EndTime = ServerTime.Now.AddHours(3).Ticks;
            ExpeditionData.Instance.Start(ExpeditionData.Instance.DIC_EXPEDITION_INFO.Values.First());
            Me.TicketAttrStage!.TryUse();
            left = Left();
            session.Do(Client.UploadCloudSaveAsync);
        }
        // Without something that is really running, equal values below would prove nothing.
        Assert.True(left.Item2 > TimeSpan.Zero);
        var other = At(to);
        using (var session = Play(there, other)) session.Do(Client.DownloadCloudSaveAsync);
        using var again = Play(there, other);
        // Exact equality is possible because the clocks of the backends are moved by hand and
        // don't run on during the test.
        Assert.Equal(left, Left());
    }
}
