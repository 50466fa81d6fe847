namespace Emberwild.Game;

/// <summary>Says at sign-in on which computer the player plays, so that another one notices.</summary>
public sealed record DeviceInfo(string DeviceID, string IP)
{
    public Json ToJson()
    {
        var system = World.Current.Get<SystemInfo>();
        var json = Json.Object();
        if (UserData.InstanceOrNone?.ThisUser is { } user)
        {
            json["UserNickName"] = user.Name;
            json["UserUid"] = user.UserUid;
        }
        json["DeviceID"] = DeviceID;
        json["DeviceModel"] = system.Model;
        json["DeviceOS"] = system.SystemName.Replace('/', '_');
        json["UID"] = typeof(DeviceInfo).Module.ModuleVersionId.ToString();
        json["IP"] = IP;
        return json;
    }
}
