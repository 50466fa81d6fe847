using System.Text;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>Small values by name, written soon after each change: a killed program loses at most the last moment. Any thread may ask.</summary>
public sealed class Preferences
{
    private readonly Lock gate = new();
    private readonly Log? log;
    private readonly string? file;
    private Json values = Json.Object();
    private Task writing = Task.CompletedTask;
    private bool changed, busy;

    /// <param name="folder">Where they are kept; without one they last as long as the program.</param>
    public Preferences(string? folder = null, Log? log = null)
    {
        this.log = log;
        file = folder is null ? null : Path.Combine(folder, "preferences.json");
        try { if (file is not null) Patience.With(() => values = Read(file) ?? Read(Older(file)) ?? values); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // What can't be read now may be sound: never write over it.
            log?.Warn($"The settings in {file} can't be read, so changes last until the game is closed: {e.Message}");
            file = null;
        }
    }

    private static string Older(string file) => file + ".older";

    public bool Has(string name) { lock (gate) return values.Has(name); }
    public int GetInt(string name, int otherwise = 0) => Find(name) is { } value ? value.AsInt : otherwise;
    public float GetFloat(string name, float otherwise = 0) => Find(name) is { } value ? value.AsFloat : otherwise;
    public string GetText(string name, string otherwise = "") => Find(name) is { } value ? value.AsText : otherwise;

    public void Set(string name, int value) => Put(name, value);
    public void Set(string name, float value) => Put(name, value);
    public void Set(string name, string value) => Put(name, value);

    public void Delete(string name)
    {
        lock (gate) if (values.Remove(name)) Write();
    }

    /// <summary>Completes when everything set so far is on the disk, or can't get there even now. The frame needn't wait for it.</summary>
    public Task Flush()
    {
        lock (gate)
        {
            if (changed) Write();
            return writing;
        }
    }

    private Json? Find(string name) { lock (gate) return values.Has(name) ? values[name] : null; }

    private void Put(string name, Json value)
    {
        lock (gate)
        {
            var before = values[name];
            if (before.Kind == value.Kind && before.AsText == value.AsText) return;
            values[name] = value;
            Write();
        }
    }

    private void Write()
    {
        changed = true;
        if (file is null || busy) return;
        busy = true;
        writing = Task.Run(() => WriteChanges(file));
    }

    private void WriteChanges(string file)
    {
        while (true)
        {
            string text;
            lock (gate)
            {
                busy = changed;
                if (!changed) return;
                changed = false;
                text = values.ToString();
            }
            try { Patience.With(() => Replace(file, text)); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                log?.Warn($"Settings can't be kept and last until the game is closed: {e.Message}");
                lock (gate)
                {
                    if (changed) continue;
                    (changed, busy) = (true, false);
                    return;
                }
            }
        }
    }

    /// <summary>At every moment either the old or the new text stands whole in one of the two files.</summary>
    private static void Replace(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        string fresh = file + ".new";
        // A kill leaves one, and maybe the older one as a second name of the present one.
        bool isLeft = File.Exists(fresh);
        try { Write(fresh, text); }
        catch (IOException e) when (!isLeft && PrivateFile.HasNoRoom(e) && File.Exists(file) && File.Exists(Older(file)))
        {
            // A full disk still takes what fits into the place of the older one.
            File.Move(Older(file), fresh, overwrite: true);
            Write(fresh, text);
        }
        if (File.Exists(file)) File.Replace(fresh, file, Older(file));
        else File.Move(fresh, file);
    }

    /// <summary>Into the place that the file has already, if it has one.</summary>
    private static void Write(string file, string text)
    {
        using var stream = File.Open(file, FileMode.OpenOrCreate, FileAccess.Write);
        stream.Write(Encoding.UTF8.GetBytes(text));
        stream.SetLength(stream.Position);
        stream.Flush(flushToDisk: true);
    }

    private Json? Read(string path)
    {
        if (!File.Exists(path)) return null;
        if (Json.TryParse(File.ReadAllText(path), out var found) && found.Kind == JsonKind.Object) return found;
        string kept = path + ".damaged";
        log?.Warn($"The settings in {path} are damaged. They are kept as {kept}.");
        File.Move(path, kept, overwrite: true);
        return null;
    }
}
