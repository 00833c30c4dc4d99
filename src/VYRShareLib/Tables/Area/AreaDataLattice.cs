using System.Numerics;
using System.Text;

namespace VYRShareLib;

/// <summary>
/// A grid over a zone's ground. Each cell of 1 x 1 world units holds its area and the PK rules there. Servers use it because they look
/// areas up too often for a search through rectangles.
/// </summary>
public partial class AreaDataLattice
{
    public const int version = 2;

    public const int FlagsAreaIdOffset = 0;
    public const int FlagsSafetyOffset = 20;
    public const int FlagsFreePKOffset = 21;
    public const int FlagsSiegeOffset = 22;
    public const int FlagsNavmeshNodeIdOffset = 32;

    public const ulong FlagsMaxAreaId = 0xFFFFF;
    public const ulong FlagsAreaIdMask = FlagsMaxAreaId << FlagsAreaIdOffset;
    public const ulong FlagsSafetyMask = 1ul << FlagsSafetyOffset;
    public const ulong FlagsFreePKMask = 1ul << FlagsFreePKOffset;
    public const ulong FlagsSiegeMask = 1ul << FlagsSiegeOffset;
    public const ulong FlagsNavmeshNodeIdMask = 0xFFFFFFFFul << FlagsNavmeshNodeIdOffset;

    /// <summary>The cells, by column (x) and row (z).</summary>
    public ulong[][] latticeData = [];

    public int offsetX { get; private set; }
    public int offsetZ { get; private set; }
    public int width { get; private set; }
    public int height { get; private set; }

    /// <summary>Adds the PK rules to the cells of the given areas.</summary>
    public void SetAreaPKTypeData(List<short> safetyAreas, List<short> freePKAreas, List<short> siegeAreas)
    {
        var flags = new Dictionary<int, ulong>();
        void Mark(List<short> areas, ulong flag)
        {
            foreach (var area in areas)
                flags[area] = flags.GetValueOrDefault(area) | flag;
        }
        Mark(safetyAreas, FlagsSafetyMask);
        Mark(freePKAreas, FlagsFreePKMask);
        Mark(siegeAreas, FlagsSiegeMask);
        foreach (var column in latticeData)
        {
            for (var z = 0; z < column.Length; z++)
                column[z] |= flags.GetValueOrDefault((int)(column[z] & FlagsAreaIdMask));
        }
    }

    /// <summary>Returns the area at a position, 0 outside of the lattice.</summary>
    [PublicAPI] public int GetAreaId(int x, int z) => (int)(CellAt(x, z) & FlagsAreaIdMask);

    [PublicAPI]
    public eAreaPKType GetAreaPKType(Vector3 position)
    {
        var cell = CellAt((int)position.X, (int)position.Z);
        if ((cell & FlagsSafetyMask) != 0)
            return eAreaPKType.SaftyArea;
        if ((cell & FlagsFreePKMask) != 0)
            return eAreaPKType.FreePK;
        return (cell & FlagsSiegeMask) != 0 ? eAreaPKType.Siege : eAreaPKType.Normal;
    }

    ulong CellAt(int x, int z)
    {
        x -= offsetX;
        z -= offsetZ;
        return x >= 0 && x < width && z >= 0 && z < height ? latticeData[x][z] : 0;
    }

    // These methods take indices of latticeData, without the offset. The caller must stay within width and height.
    [PublicAPI] public int GetUnsafeAreaId(int x, int z) => (int)(latticeData[x][z] & FlagsAreaIdMask);
    [PublicAPI] public void SetUnsafeAreaId(int x, int z, int areaId) => latticeData[x][z] = (latticeData[x][z] & ~FlagsAreaIdMask) | ((ulong)areaId & FlagsAreaIdMask);
    [PublicAPI] public bool GetUnsafeSafetyData(int x, int z) => (latticeData[x][z] & FlagsSafetyMask) != 0;
    [PublicAPI] public void SetUnsafeSafetyData(int x, int z, bool value) => SetFlag(x, z, FlagsSafetyMask, value);
    [PublicAPI] public bool GetUnsafeFreePKData(int x, int z) => (latticeData[x][z] & FlagsFreePKMask) != 0;
    [PublicAPI] public void SetUnsafeFreePKData(int x, int z, bool value) => SetFlag(x, z, FlagsFreePKMask, value);
    [PublicAPI] public bool GetUnsafeSiegeData(int x, int z) => (latticeData[x][z] & FlagsSiegeMask) != 0;
    [PublicAPI] public void SetUnsafeSiegeData(int x, int z, bool value) => SetFlag(x, z, FlagsSiegeMask, value);

    void SetFlag(int x, int z, ulong flag, bool value) => latticeData[x][z] = value ? latticeData[x][z] | flag : latticeData[x][z] & ~flag;

    [PublicAPI]
    public void Serialize(string path)
    {
        using var writer = new BinaryWriter(File.Create(path));
        foreach (var value in new[] { version, offsetX, offsetZ, width, height })
            writer.Write(value);
        foreach (var cell in latticeData.SelectMany(column => column))
            writer.Write(cell);
    }

    /// <summary>Fills an empty lattice from a file. The lattice stays empty if the file has an older version.</summary>
    public void Deserialize(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path));
        if (reader.ReadInt32() < version)
            return;
        var x = reader.ReadInt32();
        var z = reader.ReadInt32();
        var columns = reader.ReadInt32();
        var cells = reader.ReadInt32();
        var storedCells = (reader.BaseStream.Length - reader.BaseStream.Position) / sizeof(ulong);
        if (columns < 0 || cells < 0 || (long)columns * cells > storedCells)
            throw new EndOfStreamException($"{path} is shorter than its {columns} x {cells} cells");
        var data = new ulong[columns][];
        for (var i = 0; i < columns; i++)
        {
            data[i] = new ulong[cells];
            for (var j = 0; j < cells; j++)
                data[i][j] = reader.ReadUInt64();
        }
        latticeData = data;
        offsetX = x;
        offsetZ = z;
        width = columns;
        height = cells;
    }

    /// <summary>Writes the lattice as a text for debugging. +z is up. Each thousand of area ids has its own character; ids from 4000 on are left out.</summary>
    [PublicAPI]
    public void TestSeri(string path)
    {
        var text = new StringBuilder();
        for (var z = height - 1; z >= 0; z--)
        {
            for (var x = 0; x < width; x++)
            {
                var thousand = GetUnsafeAreaId(x, z) / 1000;
                if (thousand < 4) // leaving out a cell shifts the rest of its line
                    text.Append(" ._*"[thousand]);
            }
            text.AppendLine();
        }
        File.WriteAllText(path + ".txt", text.ToString());
    }
}
