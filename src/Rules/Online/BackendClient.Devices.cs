namespace Emberwild.Game;

/// <summary>One account plays on one device at a time: the last one that signed in.</summary>
public sealed partial class BackendClient
{
    private static string DeviceId => World.Current.Get<SystemInfo>().DeviceId;
    private DatabaseReference DevicePlace => GetShardRootReference().Child("LAST_LOGIN_CHECK", GetUserId());

    /// <summary>The services know that the account plays here. A full disk is no reason not to play, so that may come with the first save.</summary>
    private bool announced;

    private IDisposable? devices;

    /// <summary>Another device has taken over: what this one knows is old, and must not be saved.</summary>
    public bool PlaysElsewhere => Hold == Hold.PlaysElsewhere;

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
        devices?.Dispose();
        devices = DevicePlace.Listen(answer =>
        {
            string last = answer.Value["DeviceID"].AsText;
            if (PlaysElsewhere || last.Length == 0 || last == DeviceId) return;
            LetGo(Hold.PlaysElsewhere);
            Services.Databases.DiscardWrites(DevicePlace.Database);
        });
    }
}
