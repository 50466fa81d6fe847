/*
 * Builds one row of the help list from a raid and its table entry, with a button that opens the
 * raid's rooms in UIRaidStage.
 */
namespace Emberwild.Game;

/// <summary>Somebody's raid that needs help. 778 x 98.</summary>
public sealed class UIRaidHelpListItem : Panel
{
    public UIRaidHelpListItem(Raid raid, string name) : base("ListRow", name)
    {
        Box = Box.At(0, 0, 778, 98);
        // The table may not know the raid. Picture and heading then get empty strings, while
        // grade, owner and button still work because they come from the raid itself.
        var row = RaidData.Instance.GetRaidInfo(raid.RAID_INFO_TEMPLATE_KEY);
        Children.Add(
        [
            new FramedPicture(row?.Img ?? "") { Box = Box.At(14, 12, 132, 74) },
            new Picture("SkillSlotGold").At(150, 70, 46), new Label("label", Numbers.Whole(raid.GRADE)) { Colour = "goldLight" }.At(150, 70, 0.5f),
            new Label("heading", Named(row?.NameKey ?? "")).At(184, 34, 0, 396),
            new Picture("IconUser").At(196, 68, 26),
            new Label("labelSmall", T("UI/RaidHelpList_Owner", VillageTables.NameOf(raid.NICK_NAME))) { Plain = true, Colour = "info" }.At(216, 68, 0, 300),
            new ActionButton(Look.Blue, T("UI/RaidHelpList_Enter"), "IconHeart", "Enter" + name)
            {
                Do = () => UIRaidStage.Open(raid), Box = Box.At(596, 22, 168, 54),
            },
        ]);
    }
}
