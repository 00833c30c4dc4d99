/*
 * Reads timed flight routes from a binary stream into a dictionary keyed by route id. Deserialize
 * takes the version number and hands it to DeserializeFlightData, which calls ReadFlightPath once
 * for each route. The version alone decides which optional fields are present, and nothing marks
 * where a field begins, so a read that is moved or left out shifts everything after it.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>The flight path file of a zone.</summary>
public struct VYRFlightPathData
{
    /// <summary>Creation time of the navmesh that the routes were made for.</summary>
    public DateTime navMeshCreateTime;

    /// <summary>
    /// Null in a default value, until Deserialize or DeserializeFlightData assigns a new
    /// dictionary.
    /// </summary>
    public Dictionary<int, FlightPath> flightPaths;

    /// <summary>Reads the file. If it is damaged, logs an error and returns false, without routes.</summary>
    public bool Deserialize(Stream sReader)
    {
        try
        {
            var fileVersion = ReadInt(sReader);
            DeserializeFlightData(sReader, fileVersion);
            return true;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ArgumentException)
        {
            // Drops the routes read before the failure, so a caller gets the whole file or no
            // routes. A navMeshCreateTime that was already read stays.
            flightPaths = [];
            VYRLog.PathError("A flight path file is damaged: " + error.Message);
            return false;
        }
    }

    public void DeserializeFlightData(Stream sReader, int fileVersion)
    {
        flightPaths = [];
        // Files of version 1 or 2 have no time here and leave navMeshCreateTime unchanged.
        if (fileVersion > 2)
            navMeshCreateTime = sReader.ReadTime();
        for (var left = ReadInt(sReader); left > 0; left--)
        {
            ReadFlightPath(sReader, fileVersion, out var flightPath);
            // Add throws ArgumentException for a repeated id, which Deserialize reports as damage.
            flightPaths.Add(flightPath.id, flightPath);
        }
    }

    /// <summary>Reads one route. Later file versions have more members.</summary>
    public static void ReadFlightPath(Stream sReader, int readVersion, out FlightPath flightPath)
    {
        flightPath = new FlightPath();
        if (readVersion >= 2)
            flightPath.randomRadius = ReadFloat(sReader);
        flightPath.name = ReadString(sReader);
        flightPath.id = ReadInt(sReader);
        flightPath.totalTime = ReadFloat(sReader);
        ReadList(sReader, flightPath.vectorPath, leastBytesOfEntry: 12, ReadVector3);
        ReadList(sReader, flightPath.timePath, leastBytesOfEntry: 4, ReadFloat);
        ReadList(sReader, flightPath.roll, leastBytesOfEntry: 4, ReadFloat);
        // Each initializer reads from the stream, so its members must keep the order of the file.
        ReadList(sReader, flightPath.aniTimes, leastBytesOfEntry: 13, stream =>
        {
            // Three 4-byte fields and a 1-byte bool make the 13 bytes. The time is also the key of
            // the pair; as the target is a list, several entries may share one time.
            var ani = new FlightPath.AnimationData { time = ReadFloat(stream), id = ReadInt(stream), aniMoveSpeed = ReadFloat(stream), lockPitch = ReadBool(stream) };
            return KeyValuePair.Create(ani.time, ani);
        });
        ReadList(sReader, flightPath.effectTimes, leastBytesOfEntry: 21, stream =>
        {
            // The id comes before the time here, unlike in the animations: 4 + 4 + 1 + 12 = 21
            // bytes.
            var effect = new FlightPath.EffectData { id = ReadInt(stream), time = ReadFloat(stream), attachModel = ReadBool(stream), position = ReadVector3(stream) };
            return KeyValuePair.Create(effect.time, effect);
        });
        if (readVersion >= 4)
        {
            ReadList(sReader, flightPath.cameraTimes, leastBytesOfEntry: 32, stream =>
            {
                // Rotation is stored before position, the reverse of their order in the struct.
                var camera = new FlightPath.CameraData
                {
                    time = ReadFloat(stream), fov = ReadFloat(stream), rotation = ReadVector3(stream), position = ReadVector3(stream),
                };
                return KeyValuePair.Create(camera.time, camera);
            });
        }
        if (readVersion >= 5)
        {
            ReadList(sReader, flightPath.eventTimes, leastBytesOfEntry: 8, stream =>
            {
                var flightEvent = new FlightPath.EventData { time = ReadFloat(stream), id = ReadInt(stream) };
                return KeyValuePair.Create(flightEvent.time, flightEvent);
            });
        }
        // Present from version 3, yet stored behind the lists of versions 4 and 5, so this read
        // must stay last.
        if (readVersion >= 3)
            ReadList(sReader, flightPath.randomPos, leastBytesOfEntry: 12, ReadVector3);
    }

    public static int ReadInt(Stream sReader) => sReader.ReadInt();
    public static float ReadFloat(Stream sReader) => sReader.ReadFloat();
    public static bool ReadBool(Stream sReader) => sReader.ReadBool();
    public static Vector3 ReadVector3(Stream sReader) => sReader.ReadVector3();
    public static string ReadString(Stream sReader) => sReader.ReadText();

    /// <summary>Reads a count and that many entries. A count below 1 means an empty list.</summary>
    static void ReadList<T>(Stream stream, List<T> list, int leastBytesOfEntry, Func<Stream, T> read)
    {
        // ReadCount would throw on a negative count, but here it has to pass as an empty list.
        var count = ReadInt(stream);
        // Multiplies in long: 400,000,000 entries of 12 bytes are 4,800,000,000 bytes, which would
        // wrap around in an int and could pass the check.
        if ((long)count * leastBytesOfEntry > stream.Length - stream.Position)
            throw new InvalidDataException($"{count} entries do not fit into the remaining {stream.Length - stream.Position} bytes");
        for (var i = 0; i < count; i++)
            list.Add(read(stream));
    }
}
