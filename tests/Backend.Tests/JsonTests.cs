using Emberwild.Services;

namespace Emberwild.Backend.Tests;

public class JsonTests
{
    [Fact]
    public void A_document_keeps_its_order_and_its_numbers()
    {
        const string text = """{"b":1,"a":[0.1,true,null,"한글 <b>"],"c":{"big":9007199254740993}}""";
        Assert.Equal(text, Json.Parse(text).ToString());
        Json made = Json.Object();
        made["x"] = 0.1f;
        made["x"] = 0.3f;
        Assert.Equal("""{"x":0.3}""", made.ToString());
    }

    [Fact]
    public void Numbers_are_read_from_texts_and_missing_members_are_empty()
    {
        var json = Json.Parse("""{"n":"12","f":"1.5","t":7,"yes":"true"}""");
        Assert.Equal((12, 1.5f, "7", true), (json["n"].AsInt, json["f"].AsFloat, json["t"].AsText, json["yes"].AsBool));
        Assert.Equal((0, "", false, 0), (json["no"]["deeper"].AsInt, json["no"].AsText, json["no"].AsBool, json["no"].Count));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":1")]
    [InlineData("{} x")]
    public void Whatever_is_no_whole_document_is_refused(string text)
    {
        Assert.Throws<FormatException>(() => Json.Parse(text));
        Assert.False(Json.TryParse(text, out _));
    }
}
