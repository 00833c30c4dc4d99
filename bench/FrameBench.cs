using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Measures whole frames without a window, with many objects, some with a component that runs each frame, and many animated skeletons.</summary>
static class FrameBench
{
    const int Bones = 40;
    static readonly int Warm = Iterations.Of(300), Measured = Iterations.Of(1000);

    public static void Run()
    {
        Console.WriteLine("objects  working  skeletons  median ms  95 % ms  bytes a frame");
        // Half and double the number show whether the time grows faster than the number of objects.
        foreach (var size in (ReadOnlySpan<int>)[5_000, 10_000, 20_000])
            Measure(objects: size, working: size / 5, skeletons: size / 50);
    }

    static void Measure(int objects, int working, int skeletons)
    {
        App.Reset();
        Clock.IsStepped = true;
        Scenes.Create("Bench");
        AddTree(objects, working);
        var controller = MakeController();
        for (var i = 0; i < skeletons; i++)
            AddSkeleton(controller, i);

        for (var i = 0; i < Warm; i++)
            FrameLoop.Step(1f / 60);
        var times = new double[Measured];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Measured; i++)
        {
            var began = Stopwatch.GetTimestamp();
            FrameLoop.Step(1f / 60);
            times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Measured;
        if (Scenes.FindObject("Bone7") is not { } bone || bone.Transform.LocalRotation.IsIdentity)
            throw new InvalidOperationException("The skeletons are not animated");
        Array.Sort(times);
        Console.WriteLine($"{objects,7}  {working,7}  {skeletons,9}  {times[Measured / 2],9:F2}  {times[Measured * 95 / 100],7:F2}  {bytes,13}");
    }

    /// <summary>Adds groups of ten objects, each group with one top object and three levels of children.</summary>
    static void AddTree(int count, int working)
    {
        // The newest object of each level. Index 0 stays null: top objects have no parent.
        var newest = new SceneObject?[5];
        for (var i = 0; i < count; i++)
        {
            var level = (i % 10) switch { 0 => 1, <= 2 => 2, <= 5 => 3, _ => 4 };
            var added = new SceneObject("Level" + level, newest[level - 1]);
            newest[level] = added;
            added.Transform.LocalPosition = new Vector3(i % 100, 0, i / 100f);
            if (i % (count / working) == 0)
                added.AddComponent<Turner>();
        }
    }

    static void AddSkeleton(AnimatorController controller, int index)
    {
        var top = new SceneObject("Figure");
        top.Transform.LocalPosition = new Vector3(index % 20 * 2, 0, index / 20 * 2);
        var skin = top.AddComponent<SkinnedRenderer>();
        var bones = new Transform[Bones];
        for (var b = 0; b < Bones; b++)
        {
            // Five chains of eight bones.
            var bone = new SceneObject("Bone" + b, b % 8 == 0 ? top : bones[b - 1].Object);
            bone.Transform.LocalPosition = new Vector3(0, 0.2f, 0);
            bones[b] = bone.Transform;
        }
        skin.Bones = bones;
        skin.RootBone = bones[0];
        top.AddComponent<Animator>().Controller = controller;
    }

    static AnimatorController MakeController()
    {
        var tracks = new ClipTrack[Bones];
        for (var b = 0; b < Bones; b++)
        {
            var rotations = new Quaternion[AnimationClip.KeyCount(1)];
            for (var k = 0; k < rotations.Length; k++)
                rotations[k] = Angles.ToRotation(MathF.Sin(k * MathF.Tau / (rotations.Length - 1) + b) * 20, 0, 0);
            tracks[b] = new ClipTrack("Bone" + b, positions: null, rotations, scales: null);
        }
        var clip = new AnimationClip("walk", length: 1, loops: true, tracks);
        return AnimatorController.Read("bench", """<controller><state name="walk" loop="1"/></controller>""", _ => clip);
    }
}

/// <summary>Typical work of a component per frame: rotates its object and reads its world position.</summary>
sealed class Turner : Component, IEachFrame
{
    float _angle;
    public float Far;

    public void EachFrame()
    {
        _angle += Clock.Delta * 90;
        Transform.LocalAngles = new Vector3(0, _angle, 0);
        Far = Math.Max(Far, Transform.Position.X);
    }
}
