namespace Emberwild.Game;

/// <summary>
/// Brings the neighbours from the tables to the built-in services, and their words back to the screens: whatever they
/// are called and say travels as the key of a text.
/// </summary>
public static class VillageTables
{
    private const string Terms = "Neighbour/";
    private const int Records = 12, Bosses = 10;

    /// <summary>Before any world exists, so straight from the files.</summary>
    public static Village Read(GameFiles files)
    {
        CsvTable Table(string name) => CsvReader.ParseFile(files.Table("Table" + name));
        return new(
            [.. Table("Neighbour").Select(ReadNeighbour)],
            [.. Table("NeighbourBoard").Select(ReadLine)],
            ReadRules([.. Table("Limitation").Select(static row => new CategoryProgressRow(row))], ReadRaids(Table("Rift"), Table("RiftRound"))))
        {
            RecordCheers = [.. Enumerable.Range(1, Records).Select(static i => $"{Terms}CHEER_RECORD_{i}")],
            BossCheers = [.. Enumerable.Range(1, Bosses).Select(static i => $"{Terms}CHEER_BOSS_{i}")],
            Passing = [(3, Terms + "PASSING_1", "ONE-MORE-WAVE"), (10, Terms + "PASSING_2", "TWO-ODD-SOCKS")],
        };
    }

    public static Neighbour ReadNeighbour(CsvRow row)
    {
        int id = row.Int("id");
        return new(id, row.Text("loc_name"), row.Int("portrait"), row.Many("dragon_{0}", 0, 5, row.Int), row.Int("attr"),
            row.Int("start_stage"), row.DoubleOr0("stages_a_day"), row.DoubleOr0("slowing"), row.Int("join_day"), row.Flag("raid_help"), row.Flag("answers"),
            [.. Enumerable.Range(1, row.Int("speeches")).Select(i => $"{Terms}SPEECH_{id}_{i}")]);
    }

    public static BoardLine ReadLine(CsvRow row) => new(row.Int("day"), row.Int("neighbour"), row.Text("loc_text"), row.Flag("answers"));

    private static VillageRules ReadRules(CategoryProgressRow[] rows, RaidKind[] raids) => new(
        [.. Enumerable.Range(0, (int)EAttr.None)
            .Select(land => rows.First(row => row.category == ELimitationType.mainstage && row.mainstage_attr == (EAttr)land).highest_stage)],
        [.. rows.Where(static row => row.category == ELimitationType.inuse).Select(static row => row.highest_stage)],
        [.. rows.Where(static row => row.category == ELimitationType.lv).Select(static row => (row.highest_stage, row.lv))],
        raids);

    private static RaidKind[] ReadRaids(CsvTable rifts, CsvTable rounds)
    {
        var rooms = rounds.Select(static row => new RaidRoundInfo(row)).ToLookup(static room => room.RoundGroup, static room => room.RoundId);
        return [.. rifts.Select(static row => new RiftInfo(row))
            .Select(rift => new RaidKind(rift.RiftId, [.. rift.Rounds.Select(group => rooms[group].ToArray())]))];
    }

    /// <summary>What somebody is called. Players' names hold no "/", and whoever hasn't chosen one only has a number.</summary>
    public static Words NameOf(string name) =>
        name.StartsWith(Terms, StringComparison.Ordinal)
            ? Named(name)
            : name.StartsWith(User.Numbered, StringComparison.Ordinal) ? T("UI/Setting_Nameless") : name;

    /// <summary>What somebody says. A player who writes a key says just that.</summary>
    /// <param name="id">of whoever says it</param>
    public static Words SpeechOf(string id, string text) => Neighbour.Is(id) ? Named(text) : text;
}
