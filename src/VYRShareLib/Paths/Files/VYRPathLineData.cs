using System.Numerics;

namespace VYRShareLib;

/// <summary>The roads of a zone as a file holds them: points, the lines between them, and the point that serves each piece of ground.</summary>
public struct VYRPathLineData
{
    const string Header = "vyrPathLineData";

    /// <summary>By id, at height 0.</summary>
    public Dictionary<int, Vector3>? pathLinePoints;

    public HashSet<(int, int)>? pathLines;

    /// <summary>The point of a triangle, by the triangle's place in the navigation mesh.</summary>
    public Dictionary<int, int>? trianglePathPoint;

    /// <summary>False when this is no such file.</summary>
    public bool Deserialize(Stream sReader)
    {
        if (ReadHeader(sReader) == -1)
            return false;
        DeserializePathLineData(sReader);
        return true;
    }

    /// <summary>The version, or -1 for another kind of file.</summary>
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

    /// <summary>A file may end between two of the sections; the later ones are empty then.</summary>
    public void DeserializePathLineData(Stream sReader)
    {
        pathLinePoints = [];
        pathLines = [];
        trianglePathPoint = [];
        for (var left = ReadSectionCount(sReader, bytesOfEntry: 16); left > 0; left--)
            pathLinePoints.Add(sReader.ReadInt(), sReader.ReadVector3().Flat());
        for (var left = ReadSectionCount(sReader, bytesOfEntry: 8); left > 0; left--)
            pathLines.Add((sReader.ReadInt(), sReader.ReadInt()));
        for (var left = ReadSectionCount(sReader, bytesOfEntry: 8); left > 0; left--)
            trianglePathPoint.Add(sReader.ReadInt(), sReader.ReadInt());
    }

    static int ReadSectionCount(Stream stream, int bytesOfEntry) => stream.Position == stream.Length ? 0 : stream.ReadCount(bytesOfEntry);
}
