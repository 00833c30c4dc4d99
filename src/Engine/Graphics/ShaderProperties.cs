/*
 * Stores shader values in a small array per instance, keyed by integer ids that the whole process
 * shares. The overloads that take a name turn it into an id through IdOf, then do the same as
 * those that take an id. Getters look up with Find and give zero or null for a property that is
 * not set, while setters go through FindOrAdd.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shader parameters by name. Code that runs each frame uses the id from <see cref="IdOf"/>, not the string.</summary>
public sealed class ShaderProperties
{
    /// <summary>
    /// Vector and texture are separate slots under one id, so setting one leaves the other as it
    /// is.
    /// </summary>
    struct Entry
    {
        public int Id;
        public Vector4 Value;
        public Texture? Texture;
    }

    static readonly Dictionary<string, int> Ids = [];

    Entry[] _entries = [];
    int _count;

    /// <summary>Values for all materials, such as "_WindInfo".</summary>
    public static ShaderProperties Global { get; } = new();

    public static int IdOf(string name)
    {
        // The table is shared by all instances; the lock keeps two threads from giving one number
        // to two names.
        lock (Ids)
        {
            if (!Ids.TryGetValue(name, out var id))
            {
                // Ids start at 1 and names are never removed, so the third new name gets 3.
                id = Ids.Count + 1;
                Ids[name] = id;
            }
            return id;
        }
    }

    public bool Has(int id) => Find(id) >= 0;
    public bool Has(string name) => Has(IdOf(name));

    public float GetFloat(int id) => GetVector(id).X;
    public int GetInt(int id) => (int)GetVector(id).X;

    public Color GetColor(int id)
    {
        var v = GetVector(id);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public Vector4 GetVector(int id)
    {
        var at = Find(id);
        return at >= 0 ? _entries[at].Value : Vector4.Zero;
    }

    public Texture? GetTexture(int id)
    {
        var at = Find(id);
        return at >= 0 ? _entries[at].Texture : null;
    }

    public float GetFloat(string name) => GetFloat(IdOf(name));
    public int GetInt(string name) => GetInt(IdOf(name));
    public Color GetColor(string name) => GetColor(IdOf(name));

    public void Set(int id, float value) => FindOrAdd(id).Value = new Vector4(value, 0, 0, 0);
    public void Set(int id, Color value) => FindOrAdd(id).Value = value;
    public void Set(int id, Vector4 value) => FindOrAdd(id).Value = value;
    public void Set(int id, Texture? value) => FindOrAdd(id).Texture = value;

    public void Set(string name, float value) => Set(IdOf(name), value);
    public void Set(string name, Color value) => Set(IdOf(name), value);
    public void Set(string name, Vector4 value) => Set(IdOf(name), value);
    public void Set(string name, Texture? value) => Set(IdOf(name), value);

    /// <summary>
    /// Keeps the array for reuse. Entries from _count on are ignored, and FindOrAdd overwrites them
    /// whole.
    /// </summary>
    public void Clear() => _count = 0;

    public void CopyFrom(ShaderProperties other)
    {
        // The range copies the array, so later changes to either side do not reach the other.
        _entries = other._entries[..other._count];
        _count = other._count;
    }

    /// <summary>Reads a property. False if it is not set; <paramref name="value"/> then stays as it is.</summary>
    public bool TryGet(int id, ref Vector4 value)
    {
        var at = Find(id);
        if (at < 0)
            return false;
        value = _entries[at].Value;
        return true;
    }

    // A material has a handful of properties: a linear search is faster than hashing.
    int Find(int id)
    {
        for (var i = 0; i < _count; i++)
        {
            if (_entries[i].Id == id)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// The reference points into the current array. Write through it at once, because the next
    /// added property may move the entries to a larger array.
    /// </summary>
    ref Entry FindOrAdd(int id)
    {
        var at = Find(id);
        if (at >= 0)
            return ref _entries[at];
        // Capacity grows from 0 to 4, then 8, 16 and so on.
        if (_count == _entries.Length)
            Array.Resize(ref _entries, Math.Max(4, _count * 2));
        _entries[_count] = new Entry { Id = id };
        _count++;
        return ref _entries[_count - 1];
    }
}
