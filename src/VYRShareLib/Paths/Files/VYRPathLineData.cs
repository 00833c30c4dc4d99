using System.Numerics;

namespace VYRShareLib;

/// <summary>The road file of a zone: road points, the lines between them, and the road point of each navmesh triangle.</summary>
public struct VYRPathLineData
{
    const string Header = "vyrPathLineData";

    /// <summary>Road points by id, at height 0.</summary>
    public Dictionary<int, Vector3>? pathLinePoints;

    public HashSet<(int, int)>? pathLines;

    /// <summary>Road point ids by the index of the triangle in the navmesh.</summary>
    public Dictionary<int, int>? trianglePathPoint;

    /// <summary>Reads the file. False if it is another kind of file.</summary>
    public bool Deserialize(Stream sReader)
    {
        if (ReadHeader(sReader) == -1)
            return false;
        DeserializePathLineData(sReader);
        return true;
    }

    /// <summary>Returns the file version, or -1 for another kind of file.</summary>
    public static int ReadHeader(Stream sReader)
    {
        foreach (var expected in Header)
        {
            var low = sReader.ReadByte();
            var high = sReader.ReadByte();
            if ((low | (high << 8)) != expected)
                return -1;
        }
        return sReader.ReadInt();
    }

    /// <summary>Reads the three sections. The file may end after any of them; the missing ones are empty.</summary>
    public void DeserializePathLineData(Stream sReader)
    {
        pathLinePoints = [];
        pathLines = [];
        trianglePathPoint = [];
        for (var left = ReadSectionCount(sReader, leastBytesOfEntry: 16); left > 0; left--)
            pathLinePoints.Add(sReader.ReadInt(), sReader.ReadVector3().Flat());
        for (var left = ReadSectionCount(sReader, leastBytesOfEntry: 8); left > 0; left--)
            pathLines.Add((sReader.ReadInt(), sReader.ReadInt()));
        for (var left = ReadSectionCount(sReader, leastBytesOfEntry: 8); left > 0; left--)
            trianglePathPoint.Add(sReader.ReadInt(), sReader.ReadInt());
    }

    static int ReadSectionCount(Stream stream, int leastBytesOfEntry) => stream.Position == stream.Length ? 0 : stream.ReadCount(leastBytesOfEntry);
}
