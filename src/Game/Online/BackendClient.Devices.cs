namespace Emberwild.Game;

/// <summary>One account plays on one device at a time: the last one that signed in.</summary>
public sealed partial class BackendClient
{
    private static string DeviceId => World.Current.Get<SystemInfo>().DeviceId;
    private DatabaseReference DevicePlace => GetShardRootReference().Child("LAST_LOGIN_CHECK", GetUserId());

    /// <summary>The services know that the account plays here. A full disk is no reason not to play, so that may come with the first save.</summary>
    private bool announced;

    private async Task AnnounceDevice()
    {
        var batch = new WriteBatch();
        announced = false;
        BindToDevice(batch);
        try
        {
            await Services.Databases.WriteAsync(batch);
            announced = true;
        }
        catch (ServiceException e) { World.Current.Log.Warn($"Other devices don't hear of this one yet: {e.Message}"); }
    }

    /// <summary>Once another device has taken over, nothing of this one may be stored, however late it learns of that.</summary>
    private void BindToDevice(WriteBatch batch)
    {
        if (announced)
        {
            batch.Require(DevicePlace.Child("DeviceID"), DeviceId);
            return;
        }
        var record = Json.Object();
        record["DeviceID"] = DeviceId;
        record["IP"] = "";
        batch.Set(DevicePlace, record);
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
