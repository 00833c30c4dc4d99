using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Whole frames without a window: many objects, some of them at work, and a crowd of animated skeletons.</summary>
static class FrameBench
{
    const int Bones = 40;
    static readonly int Warm = Iterations.Of(300), Measured = Iterations.Of(1000);

    public static void Run()
    {
        Console.WriteLine("objects  working  skeletons  median ms  95 % ms  bytes a frame");
        // Half and double tell whether the time grows faster than the number of objects.
        foreach (var size in (ReadOnlySpan<int>)[5_000, 10_000, 20_000])
            Measure(size, size / 5, size / 50);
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
            throw new InvalidOperationException("The skeletons stand still");
        Array.Sort(times);
        Console.WriteLine($"{objects,7}  {working,7}  {skeletons,9}  {times[Measured / 2],9:F2}  {times[Measured * 95 / 100],7:F2}  {bytes,13}");
    }

    /// <summary>Four levels: groups of ten, each with three levels of children below.</summary>
    static void AddTree(int count, int working)
    {
        SceneObject? top = null, second = null, third = null;
        for (var i = 0; i < count; i++)
        {
            var made = (i % 10) switch
            {
                0 => top = new SceneObject("Top"),
                1 or 2 => second = new SceneObject("Second", top),
                3 or 4 or 5 => third = new SceneObject("Third", second),
                _ => new SceneObject("Fourth", third),
            };
            made.Transform.LocalPosition = new Vector3(i % 100, 0, i / 100f);
            if (i % (count / working) == 0)
                made.AddComponent<Turner>();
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
            // Five limbs of eight bones.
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
            var turns = new Quaternion[AnimationClip.KeyCount(1)];
            for (var k = 0; k < turns.Length; k++)
                turns[k] = Angles.ToRotation(MathF.Sin(k * MathF.Tau / (turns.Length - 1) + b) * 20, 0, 0);
            tracks[b] = new ClipTrack("Bone" + b, null, turns, null);
        }
        var clip = new AnimationClip("walk", 1, true, tracks);
        return AnimatorController.Read("bench", """<controller><state name="walk" loop="1"/></controller>""", _ => clip);
    }
}

/// <summary>The per-frame work of an ordinary object: it turns and looks where it is.</summary>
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
