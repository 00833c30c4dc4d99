namespace VYRShareLib;

/// <summary>The server thread that runs each section of a zone.</summary>
public class SectionThreadInfo
{
    public const int version = 2;

    /// <summary>Position of a section's X in its key, above the bits of Y.</summary>
    const int XShift = 16;

    public int nSectionX;
    public int nSectionY;
    public int offsetX;
    public int offsetY;
    public Dictionary<int, int> sectionThreadId = [];
    public Dictionary<int, HashSet<int>> boundray = [];
    public Dictionary<int, int> sectionLayer = [];

    /// <summary>Returns the key of a section.</summary>
    [PublicAPI] public static int GetIdx(int x, int y) => (x << XShift) + y;

    [PublicAPI]
    public static void GetXY(int key, out int x, out int y)
    {
        y = key & ((1 << XShift) - 1);
        x = key >> XShift;
    }

    /// <summary>Writes the data and closes the stream.</summary>
    [PublicAPI]
    public void Serialize(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        foreach (var value in new[] { version, nSectionX, nSectionY, offsetX, offsetY })
            writer.Write(value);
        WritePairs(writer, sectionThreadId);
        writer.Write(boundray.Count);
        foreach (var (key, members) in boundray)
        {
            writer.Write(key);
            writer.Write(members.Count);
            foreach (var member in members)
                writer.Write(member);
        }
        WritePairs(writer, sectionLayer);
    }

    /// <summary>Reads the data and closes the stream. Files before version 2 have no layers.</summary>
    public void Deserialize(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        sectionThreadId.Clear();
        boundray.Clear();
        var fileVersion = reader.ReadInt32();
        nSectionX = reader.ReadInt32();
        nSectionY = reader.ReadInt32();
        offsetX = reader.ReadInt32();
        offsetY = reader.ReadInt32();
        ReadPairs(reader, sectionThreadId);
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var key = reader.ReadInt32();
            var members = new HashSet<int>();
            for (var i = reader.ReadInt32(); i > 0; i--)
                members.Add(reader.ReadInt32());
            boundray.Add(key, members);
        }
        // An older file has no layers, and leaves sectionLayer as it was.
        if (fileVersion > 1)
        {
            sectionLayer.Clear();
            ReadPairs(reader, sectionLayer);
        }
    }

    static void WritePairs(BinaryWriter writer, Dictionary<int, int> pairs)
    {
        writer.Write(pairs.Count);
        foreach (var (key, value) in pairs)
        {
            writer.Write(key);
            writer.Write(value);
        }
    }

    static void ReadPairs(BinaryReader reader, Dictionary<int, int> pairs)
    {
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var key = reader.ReadInt32();
            var value = reader.ReadInt32();
            pairs.Add(key, value);
        }
    }
}
