using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>
/// Lets scripted runs look at a zone without its servers: "visit ZONE" opens it, "look X Z TURN TILT DISTANCE" points the camera at a
/// place, and "walk FROMX FROMZ TOX TOZ" sends a hero on the way, with the camera behind.
/// </summary>
public sealed class ZoneVisit : Component, IEachFrame
{
    const float Speed = 5;

    readonly Locomotion _mover = new();
    Camera? _camera;
    SceneObject? _hero;
    int _zone;
    float _turn, _tilt = 25, _distance = 12;

    public static void AddCommands()
    {
        RunCommands.Add("visit", static step =>
        {
            var zone = (int)step.Number(0, "the zone");
            var scene = DataManager.Instance.GetZoneSettingData(zone)?.sceneName ?? throw step.Wrong("there is no such zone");
            AssetBundleManager.LoadSceneAsync(scene, callBack: null, loadLevelAdditive: false);
            return () => Scenes.ByName(scene) is not null && Begin(zone);
        });
        RunCommands.Add("look", static step =>
        {
            var numbers = Enumerable.Range(0, 5).Select(i => step.Number(i, "x, z, turn, tilt or distance")).ToArray();
            return () =>
            {
                var visit = Find(step);
                visit._mover.Locate(new Vector3(numbers[0], 0, numbers[1]), Vector3.UnitZ, force: true);
                visit._turn = numbers[2];
                visit._tilt = numbers[3];
                visit._distance = numbers[4];
                return Vector3.Distance(visit._camera!.Transform.Position with { Y = 0 }, visit._mover.Position with { Y = 0 }) <= numbers[4] + 1
                    && ZoneCommands.IsSceneryThere();
            };
        });
        RunCommands.Add("walk", static step =>
        {
            var numbers = Enumerable.Range(0, 4).Select(i => step.Number(i, "the way")).ToArray();
            return () =>
            {
                Find(step).Walk(new Vector3(numbers[0], 0, numbers[1]), new Vector3(numbers[2], 0, numbers[3]));
                return true;
            };
        });
    }

    static ZoneVisit Find(RunStep step) => Scenes.Find<ZoneVisit>() is { } visit ? visit : throw step.Wrong("visit a zone first");

    static bool Begin(int zone)
    {
        var visit = new SceneObject(nameof(ZoneVisit)).AddComponent<ZoneVisit>();
        visit._zone = zone;
        visit._camera = new SceneObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        visit._mover.Init(zone, 1, bUser: true, 0.5f, 10, updatable: true);
        StreamingManager.SetStreamTarget(visit._camera.Transform);
        PathFindManager.Instance.InitDataPath("data");
        var ground = PathFindManager.Instance.GetNavMesh(zone);
        Log.Info($"Zone {zone}: {ground?.nodes.Length ?? 0} triangles of ground, {ground?.lineNodes?.Count ?? 0} points of roads");
        return true;
    }

    void Walk(Vector3 from, Vector3 to)
    {
        if (_hero == null)
        {
            _hero = Assets.Load<Model>("models/pc_sword")!.Instantiate();
            _hero.AddComponent<Animator>().Controller = AnimatorController.Read("walk", "<controller><state name=\"run\" loop=\"1\"/></controller>",
                Assets.Load<Model>("models/pc_sword")!.Clip);
        }
        _mover.Locate(from, to - from, force: false);
        _mover.Move(ePathfindMethod.PathFindByLinePath, to, Speed, nearLocomotions: null, calcForward: true);
        ZoneManager.Instance.currentZoneSettingData = DataManager.Instance.GetZoneSettingData(_zone);
        PathFindingManager.Instance.enableShowPath = true;
        PathFindingManager.Instance.ShowPath(_mover, to);
    }

    public void EachFrame()
    {
        _mover.Update(Clock.Delta, Speed, nearLocomotions: null);
        var place = _mover.Position;
        ZoneManager.Instance.CalcNavHeight(ref place);
        if (_hero != null)
        {
            _hero.Transform.Position = place;
            _hero.Transform.Forward = _mover.Forward;
        }
        if (_camera == null)
            return;
        // Disables the camera of the zone's manager, which has no hero to follow here and would draw over this one.
        while (Camera.Seeing.FirstOrDefault(camera => camera != _camera) is { } other)
            other.Enabled = false;
        _camera.Transform.LocalAngles = new Vector3(_tilt, _turn, 0);
        _camera.Transform.Position = place + new Vector3(0, 1.4f, 0) - _camera.Transform.Forward * _distance;
    }
}
