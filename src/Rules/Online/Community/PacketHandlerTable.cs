namespace Emberwild.Game;

/// <summary>The parts of what the community sends, by the names of their members.</summary>
public enum EPacketType { PACKET_RESULT, RANKING, MYRANKING, TOP3, RAID_PACKET }

/// <summary>Brings the parts of a reply to whoever keeps them.</summary>
public sealed class PacketHandlerTable
{
    private readonly Dictionary<EPacketType, Action<Json?>> handlers = new()
    {
        [EPacketType.RANKING] = static part => RankingSystemManager.Instance.ParseTotalRankingData(part),
        [EPacketType.MYRANKING] = static part => RankingSystemManager.Instance.ParseMyRankingData(part),
        [EPacketType.TOP3] = static part => RankingSystemManager.Instance.ParseTop3RankingData(part),
    };

    /// <summary>A part that isn't an object arrives as null.</summary>
    /// <returns>the code of the result, 0 when there is none</returns>
    public int Dispatch(Json? reply)
    {
        int result = 0;
        bool ranked = false;
        foreach (var (name, value) in (reply ?? Json.Null).Members)
        {
            if (char.IsAsciiDigit(name.FirstOrDefault()) || !EnumUtils.TryParse(name, out EPacketType type)) continue;
            var part = value.Kind == JsonKind.Object ? value : null;
            if (handlers.TryGetValue(type, out var handle))
            {
                handle(part);
                ranked = true;
            }
            else if (type == EPacketType.PACKET_RESULT) result = part?["RESULT"].AsInt ?? 0;
        }
        if (ranked) RankingSystemManager.Instance.TellChanged();
        return result;
    }
}
