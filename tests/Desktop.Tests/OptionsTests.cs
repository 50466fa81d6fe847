namespace Emberwild.Desktop.Tests;

public sealed class OptionsTests
{
    [Theory]
    [InlineData("--data")]
    [InlineData("--data", "")]
    [InlineData("--size", "1280")]
    [InlineData("--size", "0x720")]
    [InlineData("--seed", "-1")]
    [InlineData("--loud")]
    [InlineData("--server", "nest.example:2021")]
    public void WhatNobodyUnderstandsIsSaid(params string[] words) =>
        Assert.Contains(words[^1], Assert.Throws<OptionException>(() => Options.Read(words)).Message);
}
