using System.Diagnostics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rosette.Engine;

/// <summary>
/// Small values under a name: numbers, texts and secrets, in one file of the player's. What is set between two flushes
/// reaches the disk together or not at all, and flushes reach it in their order.
/// </summary>
public sealed class Preferences
{
    private const string FileName = "settings.json";
    private const string CopyName = "settings.copy.json";
    private const string DamagedName = "settings.damaged.json";

    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly Storage storage;
    private readonly JsonObject values = [];
    private SecretProtector? protector;
    private Task writing = Task.CompletedTask;
    private volatile string? trouble;
    private bool changed;

    public Preferences(Storage storage)
    {
        this.storage = storage;
        bool? isWhole = Load(FileName);

        // The copy has the same values. Each start writes both, since a power cut may have torn one.
        bool? isKnown = isWhole == true ? true : Load(CopyName);
        changed = isKnown == true;
        Damaged = isWhole == false || isKnown == false || (isKnown == null && SecretProtector.HasKey(storage));
        if (Damaged && changed)
            BeginAnew();
    }

    /// <summary>
    /// Neither the file nor its copy can be read, or both are gone and have left their key behind. They are kept as they are, for
    /// somebody who can mend them; changes live only as long as the game.
    /// </summary>
    public bool Damaged { get; private set; }

    /// <summary>
    /// Why the disk didn't take the last changes; null when it did. They stay in memory for the next <see cref="Flush"/>.
    /// </summary>
    public string? Trouble => trouble;

    private SecretProtector Protector => protector ??= new(storage);

    public int GetInt(string name, int otherwise = 0) =>
        values[name] is JsonValue value && value.TryGetValue(out int number) ? number : otherwise;

    public float GetNumber(string name, float otherwise = 0) =>
        values[name] is JsonValue value && value.TryGetValue(out float number) ? number : otherwise;

    public string? GetText(string name) =>
        values[name] is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    /// <summary>A text that is encrypted on the disk. Null also when the key for it is lost.</summary>
    public string? GetSecret(string name) => GetText(name) is { Length: > 0 } locked ? Protector.Unprotect(locked) : null;

    public void Set(string name, int value) => Put(name, value);

    public void Set(string name, float value) => Put(name, value);

    public void Set(string name, string? value) => Put(name, value);

    public void SetSecret(string name, string? secret) => Put(name, string.IsNullOrEmpty(secret) ? secret : Protector.Protect(secret));

    /// <summary>Lets the next change replace a damaged file. What stands there is kept beside it, for somebody who can mend it.</summary>
    public void BeginAnew()
    {
        if (storage.FilesNamed(FileName).Length > 0)
            TryCopy(FileName, DamagedName);
        Damaged = false;
    }

    /// <summary>Moves a value, if there is one, to another name.</summary>
    public void Rename(string from, string to)
    {
        if (values[from] is not { } value)
            return;

        values.Remove(from);
        values[to] = value;
        changed = true;
    }

    /// <summary>Writes what has changed to the disk, and waits for it.</summary>
    public void Flush()
    {
        writing.Wait();
        if (TakeChanges() is { } text)
            Write(text);
    }

    /// <summary>Writes what has changed on another thread, so that a slow disk costs no frame.</summary>
    public Task FlushAsync()
    {
        if (storage.IsInMemory)
            Flush();
        else if (TakeChanges() is { } text)
            writing = WriteAfter(writing, text);
        return writing;
    }

    /// <summary>Whether a file of settings could be read; null if there is none.</summary>
    private bool? Load(string file)
    {
        try
        {
            if (storage.Read(file) is not { } text)
                return null;

            Parse(text);
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or IOException)
        {
            return false;
        }
    }

    /// <summary>Of a value that stands there twice the last counts, as if it had been set again.</summary>
    private void Parse(string text)
    {
        using var settings = JsonDocument.Parse(text);
        foreach (JsonProperty setting in settings.RootElement.EnumerateObject())
            values[setting.Name] = JsonNode.Parse(setting.Value.GetRawText());
    }

    private string? TakeChanges()
    {
        if (Damaged || (!changed && trouble == null))
            return null;

        changed = false;
        return values.ToJsonString(Readable);
    }

    private Task WriteAfter(Task earlier, string text) => earlier.ContinueWith(_ => Write(text), TaskScheduler.Default);

    private void Write(string text)
    {
        try
        {
            protector?.StoreNewKey();
            storage.Write(FileName, text);
            trouble = null;
            TryCopy(FileName, CopyName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            trouble = error.Message;
        }
    }

    /// <summary>The game goes on without this copy. The next change makes another.</summary>
    private void TryCopy(string file, string to)
    {
        try
        {
            storage.Copy(file, to);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Trace.WriteLine($"The settings can't be copied: {error.Message}");
        }
    }

    private void Put(string name, JsonNode? value)
    {
        if (JsonNode.DeepEquals(values[name], value))
            return;

        values[name] = value;
        changed = true;
    }
}
