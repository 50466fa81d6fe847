/*
 * Compares the cells of the tables with the content that they name: texts, items, pictures,
 * figures, effects, sounds, waves and quest numbers. Each check walks over its cells and records
 * what is wrong through Find or in the shared findings instead of asserting, so one run can tell
 * of many faults. Places are written as table and column, where a * leaves the rest of the column
 * name open. Two patterns at the end decide which texts count as rewards and as effects.
 */
using System.Text.RegularExpressions;

namespace Emberwild.Game.Tests;

/// <summary>What cells say about the content that stands outside the tables.</summary>
public partial class TableTests
{
    /// <summary>Only these hand out what is inside a box or a bundle; elsewhere the reward would vanish.</summary>
    private static readonly string[] OpenBoxes =
        ["TableItemShopProduct", "TableAttrDungeon", "TableRift", "TableAdventDungeonStage", "TableExpedition"];

    private void CheckTexts()
    {
        // Texts keeps the first row of a key and drops the others, so each row after the first is
        // reported here.
        foreach (var key in Content.TextRows().GroupBy(static row => row.Raw("key")))
            findings.AddRange(key.Skip(1).Select(row => row.Wrong("key", $"{key.Key} stands elsewhere already").Message));
        var terms = Content.Texts();
        // Columns that hold text keys are found by their beginning, loc_. The two columns below
        // are named otherwise, and another such column has to be added by hand or it goes
        // unchecked.
        var keys = tables.Keys.SelectMany(table => Cells(table + ".loc_*"))
            .Concat(Cells("TableStoryBookDialogue.t_name")).Concat(Cells("TableMonster.feature"));
        foreach (var cell in keys)
            if (cell.Text.Length > 0 && !terms.ContainsKey(cell.Text)) Find(cell, $"no text for {cell.Text}");
    }

    private void CheckRewards()
    {
        var goods = Values(Goods);
        var boxes = Values("TableItemBundle.id TableItemRankBox.id");
        var tickets = tables["TableItem"].Where(r => r.Raw("type") == "Ticket").Select(r => r.Raw("id")).ToHashSet();
        // Rewards are found by the look of the cell and not by a list of columns, so a new reward
        // column is covered by itself. Columns ending in _id are left out.
        foreach (var cell in tables.Keys.SelectMany(table => Cells(table + ".*")).Where(c => !c.Column.EndsWith("_id") && RewardCell().IsMatch(c.Text)))
        {
            var amount = new ItemAmount(cell.Text);
            string id = amount.Id.ToString();
            if (!goods.Contains(id)) Find(cell, $"{id} is no item");
            if (tickets.Contains(id)) Find(cell, $"{id} is a ticket, which pays nothing");
            if (boxes.Contains(id) && !OpenBoxes.Contains(cell.Table)) Find(cell, $"{id} is a box, and nobody opens it here");
            // The first number of a range is also its count: 700001;5;3 has a count of 5 but runs
            // from 5 to 3, and so gives nothing.
            if (amount.Count < 1 || (amount.CountMode == EAmountMode.USE_MIN_MAX && amount.Max < amount.Min)) Find(cell, $"{cell.Text} gives nothing");
        }
    }

    private void CheckPictures()
    {
        var sprites = Content.Sprites();
        // A portrait without a picture of its own is looked up among these codes after the ending
        // for its age, _01 to _03, is cut off: meriselle_03 becomes meriselle.
        var dragons = Values("TableDragon.code");
        foreach (var cell in Pictures.SelectMany(Cells))
            if (cell.Text.Length > 0 && !sprites.Contains(cell.Text)) Find(cell, $"no picture {cell.Text}");

        // Dragons are painted from their figures: code and age.
        foreach (var cell in Cells("TablePortrait.icon_img"))
            if (!sprites.Contains(cell.Text) && !dragons.Contains(Regex.Replace(cell.Text, "_0[123]$", ""))) Find(cell, $"no picture {cell.Text}");
    }

    /// <summary>Whoever fights or speaks has a figure and, to fight, its launchers; every effect named there exists.</summary>
    private void CheckActors()
    {
        var looks = Content.Names("art/looks");
        foreach (string place in (string[])["TableDragon.code", "TableDragonLord.code", "TableMonster.code", "TableStoryBookDialogue.res_code", "TableTutorialBasic.title"])
            foreach (var cell in Cells(place))
                if (cell.Text.Length > 0 && !looks.Contains(cell.Text)) Find(cell, $"no figure {cell.Text}");

        var (effects, sounds) = (new HashSet<string>(), Content.Names("audio/sounds"));
        foreach (var row in CsvReader.ParseFile(Path.Combine(Content.Assets, "effects/index.csv")))
        {
            effects.Add(row.Raw("name"));
            // A * in the name of a sound stands for the palette of the effect, or for earth where
            // it has none: x_* with the palette fire must exist as x_fire.
            string sound = row.Raw("sound").Replace("*", row.Raw("palette") is { Length: > 0 } own ? own : "earth");
            if (sound.Length > 0 && !sounds.Contains(sound)) findings.Add($"effects/index.csv: {row.Raw("name")} has no sound {sound}");
        }
        // The effect of a skill is found by its number alone, so each skill needs an entry named
        // Skill and its id.
        foreach (var cell in Cells("TableSkill.id"))
            if (!effects.Contains("Skill" + cell.Text)) Find(cell, $"no effect Skill{cell.Text}");

        var actors = new HashSet<string>();
        foreach (string file in (string[])["dragons", "lords", "monsters", "bosses"])
        {
            var json = Json.Parse(File.ReadAllText(Path.Combine(Content.Assets, "actors", file + ".json")));
            actors.UnionWith(json.Keys);
            // Effects are picked out of all strings in the file by the look of their names. One
            // with {0} in it stands for a family and must exist for every attribute but None:
            // Hit{0} needs HitFire and all its sisters.
            foreach (string name in Strings(json).Where(s => EffectName().IsMatch(s)).Distinct())
                foreach (var attr in Enum.GetValues<EAttr>().Where(a => a != EAttr.None))
                    if (!effects.Contains(name.Replace("{0}", attr.ToString()))) findings.Add($"actors/{file}.json: no effect {name}");
        }
        foreach (var cell in Cells("TableDragon.code").Concat(Cells("TableDragonLord.code")).Concat(Cells("TableMonster.code")))
            if (!actors.Contains(cell.Text)) Find(cell, $"nobody says how {cell.Text} fights");
    }

    /// <summary>Stages count on without a gap, and their waves exist with all their monsters.</summary>
    private void CheckStages()
    {
        foreach (var (i, cell) in Cells("TableStage.stage").Index())
            if (cell.Text != $"{i + 1}") Find(cell, $"row {i + 1} must be number {i + 1}");

        var monsters = Values("TableMonster.id");
        // The waves are listed by number and not read from the folder, so these ranges must grow
        // when waves are added. A listed wave without a file throws and ends the check.
        var waves = Enumerable.Range(1, 10).Select(i => $"InitialWave{i:D2}").Concat(Enumerable.Range(1, 25).Select(i => $"Wave{i:D4}")).Append("RiftWave01");
        foreach (string name in waves)
        {
            var wave = WaveInfo.Parse(File.ReadAllText(Path.Combine(Content.Assets, "waves", name + ".json")));
            // A wave need not have all five groups; a missing one is null and counts as empty.
            for (int group = 1; group <= 5; group++)
                foreach (string spawn in wave[$"Group{group}"] ?? [])
                {
                    string[] fields = spawn.Split(';');
                    int index = new SpawnMonsterInfo(spawn, group).monsterIdx;
                    // A monster that is no number is read as 0 without an error, so the index is
                    // compared with the text that it came from. Each index then stands for six
                    // rows in a block of ten, one for each attribute: index 3 needs the ids 210031
                    // to 210036.
                    if (fields[0] != index.ToString() || !Enumerable.Range(0, 6).All(attr => monsters.Contains($"{210001 + 10 * index + attr}")))
                        findings.Add($"{name}: {spawn}: there is no monster {fields[0]} of every attribute");
                    // An unknown point would quietly become the default position, so the names
                    // themselves are looked up here.
                    if (!BattleFieldConst.FieldPoints.ContainsKey(fields[2]) || !BattleFieldConst.FieldPoints.ContainsKey(fields[3]))
                        findings.Add($"{name}: {spawn}: no such point");
                }
        }
    }

    /// <summary>A quest is known by the action that it counts: saves keep its progress under that number.</summary>
    private void CheckQuests()
    {
        // Each entry gives a table, the number where its ids begin and how many ids belong to one
        // action.
        foreach (var (table, first, size) in ((string, int, int)[])[("TableQuest", 610000, 1), ("TableAchievement", 620000, 10)])
            foreach (var cell in Cells($"{table}.id"))
            {
                int action = (int)cell.Row.Enum<QuestBehaviour>("type"), from = first + action * size;
                // Dividing by the size leaves the number of the block. For an achievement with
                // action 4 the block begins at 620040, and 620041 to 620049 all give 62004 like
                // it. With a size of 1 the id must match exactly.
                if (int.Parse(cell.Text) / size != from / size) Find(cell, $"a quest for {cell.Row.Raw("type")} has the number {(size == 1 ? from : $"{from + 1} to {from + size - 1}")}");
            }

        const int LastNumbered = 246;
        var steps = new HashSet<string>();
        // A 0 may stand in any number of rows. Another number may stand only once and must not go
        // beyond 246.
        foreach (var cell in Cells("TableTutorialBasic.step"))
            if (cell.Text != "0" && (!steps.Add(cell.Text) || int.Parse(cell.Text) > LastNumbered))
                Find(cell, "a new step has a 0 here: by these numbers only the oldest saves know where they are");
    }

    /// <summary>
    /// Goes down through nested values and gathers the texts. A value that is neither text nor
    /// holds others has to enumerate as empty, which ends the recursion.
    /// </summary>
    private static IEnumerable<string> Strings(Json json) =>
        json.Kind == JsonKind.Text ? [json.AsText] : json.SelectMany(Strings);

    /// <summary>
    /// Six digits and a count, with an upper end if there is one: 700001;100 and 700001;100;500
    /// match, while a bare 700001 does not.
    /// </summary>
    [GeneratedRegex(@"^\d{6};\d+(;\d+)?$")] private static partial Regex RewardCell();
    /// <summary>
    /// A capital, a digit or a brace must follow the first word, so Hit{0} and Skill12 count as
    /// effects and an ordinary word such as Hitting does not.
    /// </summary>
    [GeneratedRegex("^(Shot|Hit|Skill|Breath|Beam|VFX)[A-Z0-9{]")] private static partial Regex EffectName();
}
