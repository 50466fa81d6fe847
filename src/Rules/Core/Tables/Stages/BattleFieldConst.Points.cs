using System.Collections.Frozen;
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The named points of the battle field that waves and attacks use.</summary>
public static partial class BattleFieldConst
{
    public static readonly FrozenDictionary<string, Vector3> FieldPoints = Points().ToFrozenDictionary(p => p.Name, p => p.At);

    private static IEnumerable<(string Name, Vector3 At)> Points()
    {
        // PA1 to 16 and PG1 to 12 are grids, counted column by column from below; PO1 to 26 lie outside.
        for (int i = 0; i < 16; i++) yield return ($"PA{i + 1}", new Vector3(3 + 5 * (i / 4), -7.5f + 5 * (i % 4), 0));
        for (int i = 0; i < 12; i++) yield return ($"PG{i + 1}", new Vector3(3 + 5 * (i / 3), -5 + 5 * (i % 3), 0));

        float[] rightEdge = [-13, -7.5f, -5, -2.5f, 0, 2.5f, 5, 7.5f, 13], farRight = [9.5f, 7.5f, 5, 2.5f, 0, -2.5f, -5, -7.5f, -9.5f];
        for (int i = 0; i < 4; i++) yield return ($"PO{i + 1}", new Vector3(3 + 5 * i, -13, 0));
        for (int i = 0; i < 9; i++) yield return ($"PO{i + 5}", new Vector3(23, rightEdge[i], 0));
        for (int i = 0; i < 4; i++) yield return ($"PO{i + 14}", new Vector3(18 - 5 * i, 13, 0));
        for (int i = 0; i < 9; i++) yield return ($"PO{i + 18}", new Vector3(33, farRight[i], 0));
    }
}
