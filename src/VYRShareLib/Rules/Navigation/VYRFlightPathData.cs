/*
 * Reads the flight routes of a zone from a binary stream. Deserialize takes the version from the
 * first four bytes and passes it to DeserializeFlightData, which reads a creation time if the
 * version has one, then a count and that many routes. ReadFlightPath reads a single route, and the
 * version decides which fields are present. The stream has no field markers, so the order of the
 * reads is the format: a read that is added, dropped or moved shifts everything after it.
 */
using System.Numerics;
using System.Text;

namespace VYRShareLib;

/// <summary>The flights of a zone as a file holds them. A file that ends too early is an error.</summary>
public struct VYRFlightPathData
{
    /// <summary>When the ground was made that the routes fit to.</summary>
    public DateTime navMeshCreateTime;

    public Dictionary<int, FlightPath> flightPaths;

    public bool Deserialize(Stream sReader)
    {
        DeserializeFlightData(sReader, ReadInt(sReader));
        return true;
    }

    /// <summary>
    /// The stream must stand just behind the version number. Earlier routes are discarded, and if a
    /// read throws, flightPaths holds only the routes read until then.
    /// </summary>
    public void DeserializeFlightData(Stream sReader, int fileVersion)
    {
        flightPaths = [];
        // The time is stored as ticks. For versions up to 2 the field keeps the value it had.
        if (fileVersion > 2)
            navMeshCreateTime = new DateTime(ReadLong(sReader));
        // A count of 0 or less gives no routes and no error.
        for (int left = ReadInt(sReader); left > 0; left--)
        {
            ReadFlightPath(sReader, fileVersion, out var flightPath);
            // Add throws if two routes have the same id.
            flightPaths.Add(flightPath.id, flightPath);
        }
    }

    /// <summary>Each version of the file added something to the routes.</summary>
    public static void ReadFlightPath(Stream sReader, int readVersion, out FlightPath flightPath)
    {
        flightPath = new FlightPath();
        if (readVersion >= 2)
            flightPath.randomRadius = ReadFloat(sReader);
        flightPath.name = ReadString(sReader);
        flightPath.id = ReadInt(sReader);
        flightPath.totalTime = ReadFloat(sReader);
        ReadList(sReader, flightPath.vectorPath, ReadVector3);
        ReadList(sReader, flightPath.timePath, ReadFloat);
        ReadList(sReader, flightPath.roll, ReadFloat);
        ReadList(sReader, flightPath.aniTimes, stream =>
        {
            // An initializer runs in its written order, so the members must stay in the order of
            // the file. Here time comes before id; in the effects below id comes first.
            var ani = new FlightPath.AnimationData { time = ReadFloat(stream), id = ReadInt(stream), aniMoveSpeed = ReadFloat(stream), lockPitch = ReadBool(stream) };
            return KeyValuePair.Create(ani.time, ani);
        });
        ReadList(sReader, flightPath.effectTimes, stream =>
        {
            var effect = new FlightPath.EffectData { id = ReadInt(stream), time = ReadFloat(stream), attachModel = ReadBool(stream), position = ReadVector3(stream) };
            return KeyValuePair.Create(effect.time, effect);
        });
        if (readVersion >= 4)
        {
            ReadList(sReader, flightPath.cameraTimes, stream =>
            {
                var camera = new FlightPath.CameraData { time = ReadFloat(stream), fov = ReadFloat(stream), rotation = ReadVector3(stream), position = ReadVector3(stream) };
                return KeyValuePair.Create(camera.time, camera);
            });
        }
        if (readVersion >= 5)
        {
            ReadList(sReader, flightPath.eventTimes, stream =>
            {
                var happening = new FlightPath.EventData { time = ReadFloat(stream), id = ReadInt(stream) };
                return KeyValuePair.Create(happening.time, happening);
            });
        }
        // These positions need only version 3 but stand last, behind the fields of versions 4 and
        // 5. In a version 3 file they directly follow the effects.
        if (readVersion >= 3)
            ReadList(sReader, flightPath.randomPos, ReadVector3);
    }

    static void ReadList<T>(Stream stream, List<T> list, Func<Stream, T> read)
    {
        for (int left = ReadInt(stream); left > 0; left--)
            list.Add(read(stream));
    }

    public static int ReadInt(Stream sReader)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        sReader.ReadExactly(bytes);
        // BitConverter uses the byte order of the machine. On a little-endian one, the bytes 1, 0,
        // 0, 0 give 1.
        return BitConverter.ToInt32(bytes);
    }

    static long ReadLong(Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        stream.ReadExactly(bytes);
        return BitConverter.ToInt64(bytes);
    }

    public static float ReadFloat(Stream sReader) => BitConverter.Int32BitsToSingle(ReadInt(sReader));

    public static bool ReadBool(Stream sReader)
    {
        Span<byte> value = stackalloc byte[1];
        sReader.ReadExactly(value);
        return value[0] != 0;
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so the file holds X, Y and Z in this order.
    /// </summary>
    public static Vector3 ReadVector3(Stream sReader) => new(ReadFloat(sReader), ReadFloat(sReader), ReadFloat(sReader));

    public static string ReadString(Stream sReader)
    {
        int length = ReadInt(sReader);
        // Checking before the array is made keeps a damaged length from allocating huge memory.
        // With 20 bytes left, a length of 50 throws. Length and Position need a seekable stream.
        if (length < 0 || length > sReader.Length - sReader.Position)
            throw new EndOfStreamException($"A text of {length} bytes does not fit into the file");
        var bytes = new byte[length];
        sReader.ReadExactly(bytes);
        return Encoding.UTF8.GetString(bytes);
    }
}
