/*
 * Pins down how CSV text becomes rows and how typed access to a cell fails. The texts are parsed
 * in memory; the second argument of Parse is the table name that error messages begin with.
 */
namespace Emberwild.Game.Tests;

public class CsvTests
{
    [Fact]
    public void Cells_keep_quoted_commas_and_read_as_numbers_or_text()
    {
        var rows = CsvReader.Parse("id,name,val\r\n1,\"a,b\",2\n007,one\\ntwo\\!,1e3\r2,,1.5,extra\n\n,skipped,1\n3\n");
        Assert.Equal([2, 3, 4, 7], rows.Select(r => r.Line));
        Assert.Equal([1, "a,b", 2], Values(rows[0]));
        Assert.Equal([7, "one\ntwo!", 1000f], Values(rows[1]));
        Assert.Equal([2, "", 1.5f], Values(rows[2]));
        Assert.True(rows[3].Has("id"));
        Assert.False(rows[3].Has("name"));
        static object[] Values(CsvRow row) => [row.Value("id"), row.Value("name"), row.Value("val")];
    }

    [Theory]
    [InlineData("")]
    [InlineData("id,name")]
    [InlineData("id,name\n")]
    public void A_header_alone_has_no_rows(string text) => Assert.Empty(CsvReader.Parse(text));

    [Fact]
    public void A_wrong_cell_is_reported_with_table_line_and_column()
    {
        var row = CsvReader.Parse("id,text,when,part,reward\nx,12,soon,1.5,700001", "TableX")[0];
        Assert.StartsWith("TableX:2:id: ", Assert.Throws<CsvException>(() => row.Int("id")).Message);
        Assert.StartsWith("TableX:2:part: ", Assert.Throws<CsvException>(() => row.Int("part")).Message);
        Assert.StartsWith("TableX:2:text: ", Assert.Throws<CsvException>(() => row.Text("text")).Message);
        Assert.StartsWith("TableX:2:when: ", Assert.Throws<CsvException>(() => row.Start("when")).Message);
        Assert.StartsWith("TableX:2:reward: ", Assert.Throws<CsvException>(() => row.Reward("reward")).Message);
        // IntOr0 forgives a cell that is no whole number, as 1.5 gives 0 below, but not a column
        // that does not exist.
        Assert.StartsWith("TableX:2:none: ", Assert.Throws<CsvException>(() => row.IntOr0("none")).Message);
        Assert.Equal(0, row.IntOr0("part"));
        Assert.Equal("12", row.AnyText("text"));
        Assert.Equal(default, row.Enum<QuestBehaviour>("text"));
    }
}
