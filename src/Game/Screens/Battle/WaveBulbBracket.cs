namespace Emberwild.Game;

/// <summary>A row of lanterns: those of the waves that are over or being fought are lit.</summary>
public sealed class WaveBulbBracket : Widget
{
    private const float Step = 34, Bulb = 30;

    private readonly List<WaveBulb> bulbs = [];

    /// <param name="currWave">from 1</param>
    public void SetWaveProgress(int currWave, int totalWave)
    {
        while (bulbs.Count < totalWave)
        {
            bulbs.Add(new WaveBulb());
            Children.Add(bulbs[^1]);
        }
        for (int i = 0; i < bulbs.Count; i++)
        {
            bulbs[i].Active = i < totalWave;
            bulbs[i].Turn(i < currWave, last: i == totalWave - 1);
        }
        Relayout();
    }

    /// <summary>Takes all of them down.</summary>
    public void Clear()
    {
        foreach (var bulb in bulbs) bulb.Destroy();
        bulbs.Clear();
    }

    protected override void Arrange()
    {
        int shown = 0;
        foreach (var bulb in bulbs) if (bulb.Active) shown++;
        for (int i = 0; i < shown; i++) bulbs[i].Put(Width / 2 + (i - (shown - 1) / 2f) * Step - Bulb / 2, Height / 2 - Bulb / 2, Bulb, Bulb);
    }
}
