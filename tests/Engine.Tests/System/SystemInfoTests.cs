namespace Emberwild.Engine.Tests;

public class SystemInfoTests
{
    private sealed class Desktop() : SystemInfo(new Preferences())
    {
        public string? Opened { get; private set; }

        protected override bool Launch(Uri address)
        {
            Opened = address.AbsoluteUri;
            return true;
        }
    }

    [Theory]
    [InlineData("https://example.com/notice?id=1", "https://example.com/notice?id=1")]
    [InlineData("HTTP://example.com", "http://example.com/")]
    [InlineData("mailto:help@example.com?subject=%EC%95%88%EB%85%95", "mailto:help@example.com?subject=%EC%95%88%EB%85%95")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("/usr/bin/true", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("example.com", null)]
    [InlineData("", null)]
    public void OnlyWebPagesAndMailsAreOpened(string address, string? opened)
    {
        var desktop = new Desktop();
        Assert.Equal(opened is not null, desktop.Open(address));
        Assert.Equal(opened, desktop.Opened);
    }

    [Fact]
    public void TheDeviceKeepsItsNumber()
    {
        var preferences = new Preferences();
        string first = new SystemInfo(preferences).DeviceId;
        Assert.Equal(first, new SystemInfo(preferences).DeviceId);
        Assert.NotEqual(first, new SystemInfo(new Preferences()).DeviceId);
    }
}
