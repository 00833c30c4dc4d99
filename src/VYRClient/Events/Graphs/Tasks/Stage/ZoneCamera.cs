using System.Numerics;
using Engine;
using VYRDataLib;

namespace VYRClient;

/// <summary>Locks the player's controls while it moves the zone's camera along a path.</summary>
public class ZoneCamera : ScenarioTask
{
    const float LowestSpeed = 0.1f;

    public Parameter<SyncCameraPath> cameraPath = new();

    /// <summary>Seconds in which the camera moves from the player's view to the path, and back.</summary>
    public Parameter<float> fadeIn = 1, fadeOut = 1;
    public Parameter<float> speed = 1;

    /// <summary>Whether the path's end resets the camera to the player's view.</summary>
    public bool restoreCamera = true;

    readonly ZoneAreaCamera zoneCamera = new();
    Camera? mainCamera;
    float lifeTime, fadeInEndTime, fadeOutStartTime;

    // The camera's original pose relative to its rig, which may move during the task.
    Vector3 pos;
    Quaternion qua;

    protected override void OnExecute()
    {
        var path = cameraPath.Value;
        mainCamera = path.points?.Count >= 2 && ZoneCameraMain.IsInstall ? ZoneCameraMain.Instance.mainCam : null;
        if (mainCamera == null)
        {
            EndAction();
            return;
        }
        zoneCamera.SetPath(path);
        lifeTime = path.lifeTime / Math.Max(speed.Value, LowestSpeed);
        fadeOutStartTime = Math.Max(lifeTime - fadeOut.Value, 0);
        fadeInEndTime = Math.Min(fadeIn.Value, fadeOutStartTime);
        ZonePlayer.Instance.SetPlayerControl(false);
        pos = mainCamera.Transform.LocalPosition;
        qua = mainCamera.Transform.LocalRotation;
    }

    protected override void OnUpdate()
    {
        var time = ElapsedTime;
        if (time >= lifeTime || mainCamera == null)
        {
            EndAction();
            return;
        }
        var onPath = WeightOfPath(time);
        var sample = zoneCamera.GetPosition(time / lifeTime);
        var camera = mainCamera.Transform;
        // Resets the camera to the player's view, because the next lines blend from there to the path.
        PutBack(camera);
        camera.Position = Vector3.Lerp(camera.Position, sample.point, onPath);
        camera.Rotation = Quaternion.Lerp(camera.Rotation, sample.GetRotation(), onPath);
    }

    protected override void OnStop()
    {
        if (mainCamera == null)
            return;
        var wasInterrupted = ElapsedTime < lifeTime;
        if (restoreCamera || wasInterrupted)
            PutBack(mainCamera.Transform);
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.SetPlayerControl(true);
    }

    /// <summary>Returns how far the camera follows its path: 0 is the player's view, 1 is the path.</summary>
    float WeightOfPath(float time)
    {
        if (time < fadeInEndTime)
            return time / fadeInEndTime;
        return time < fadeOutStartTime ? 1 : 1 - (time - fadeOutStartTime) / fadeOut.Value;
    }

    void PutBack(Transform camera)
    {
        camera.LocalPosition = pos;
        camera.LocalRotation = qua;
        camera.LocalScale = Vector3.One;
    }
}
