using System.Numerics;

namespace VYRShareLib;

/// <summary>
/// A timed flight route of cubic curves. Its points are an outer handle, then an anchor and two control points for each curve, then the
/// last anchor and its handle. <see cref="timePath"/> has an entry for each point: its first and last are waiting times at the ends of the route.
/// </summary>
public class FlightPath
{
    public string name = "";
    public int id;
    public float totalTime; // authored length in seconds
    public List<Vector3> vectorPath = [];
    public List<float> roll = []; // roll angle at each point
    public List<float> timePath = [];
    public List<Vector3> randomPos = [];
    public float randomRadius;
    public List<KeyValuePair<float, AnimationData>> aniTimes = [];
    public List<KeyValuePair<float, EffectData>> effectTimes = [];
    public List<KeyValuePair<float, CameraData>> cameraTimes = [];
    public List<KeyValuePair<float, EventData>> eventTimes = [];

    public struct AnimationData
    {
        public float time;
        public int id;
        public float aniMoveSpeed;
        public bool lockPitch;
    }

    public struct EffectData
    {
        public float time;
        public int id;
        public Vector3 position;
        public bool attachModel;
    }

    public struct CameraData
    {
        public float time;
        public float fov;
        public Vector3 position;
        public Vector3 rotation;
    }

    public struct EventData
    {
        public float time;
        public int id;
    }
}
