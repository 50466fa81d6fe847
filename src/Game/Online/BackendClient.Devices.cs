namespace Emberwild.Game;

/// <summary>One account plays on one device at a time: the last one that signed in.</summary>
public sealed partial class BackendClient
{
    private static string DeviceId => World.Current.Get<SystemInfo>().DeviceId;
    private DatabaseReference DevicePlace => GetShardRootReference().Child("LAST_LOGIN_CHECK", GetUserId());

    /// <summary>A full disk is no reason not to play.</summary>
    private async Task AnnounceDevice()
    {
        var record = Json.Object();
        record["DeviceID"] = DeviceId;
        record["IP"] = "";
        try { await DevicePlace.SetAsync(record); }
        catch (ServiceException e) { World.Current.Log.Warn($"Other devices don't hear of this one: {e.Message}"); }
    }

    /// <summary>From here on, the game ends when the account signs in elsewhere.</summary>
    public void RecordDeviceLogin()
    {
        LogManager.Instance.AddLoginLog(new DeviceInfo(DeviceId, "").ToJson());
        SessionWatch.Instance.ListenToDevices(DevicePlace, DeviceId);
    }

    /// <summary>The answers come with the first frames of the game, or whenever the operators change their mind.</summary>
    public void ListenToOperators() => SessionWatch.Instance.ListenToOperators(GetRootReference().Child("AOS_CLIENT_VERSION"));
}
