/*
 * Carries one hall of fame record from the server's JSON to a Represent; the record names no
 * place, so At takes it from the caller, who counts the order.
 */
namespace Emberwild.Game;

public readonly record struct FameOfHallUserInfo(string UserId, string NickName, int PortraitIndex, string Speech, double Score)
{
    public FameOfHallUserInfo(Json json)
        : this(json["UUID"].AsText, json["USERNICKNAME"].AsText, json["PORTRAITINDEX"].AsInt, json["SPEECH"].AsText, json["SCORE"].AsDouble) { }

    public Represent At(ERankingType kind, int place) => new()
    {
        uuid = UserId, userNickName = NickName, portraitIndex = PortraitIndex, Speech = Speech,
        CurrentRankingInfo = new RankingRecord((int)kind, place, Score),
    };
}
