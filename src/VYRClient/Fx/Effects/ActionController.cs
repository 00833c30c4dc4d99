using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shakes an object by the sum of all running shakes, from <see cref="LateFrame"/> to the start of the next frame.</summary>
public class ActionController : Component, IEachFrame, ILateFrame
{
    const float SmallestSize = 0.1f;

    readonly List<(uint Key, EffectActionData Row, float Since)> _actions = [];
    SceneObject? mTarget;
    /// <summary>The target's local position without the shake, while the target is shaken. Otherwise null.</summary>
    Vector3? pos;
    float sizeRate = 1;

    /// <summary>Runs before all code that may move the camera: a flight that started from a shaken position would also end there.</summary>
    public int FrameOrder => UICamera.FrameOrder - 1;

    public void Pop() => Object.SetActive(true);

    /// <summary>Resets the controller for its pool.</summary>
    public void Push()
    {
        RestorePosition();
        mTarget = null;
        _actions.Clear();
        Object.SetActive(false);
    }

    /// <param name="size">size of the model: small ones shake more</param>
    public void AddData(uint key, EffectActionData row, float size, SceneObject target)
    {
        mTarget = target;
        sizeRate = Math.Clamp(size, SmallestSize, 1);
        _actions.Add((key, row, Clock.Time));
    }

    public void RemoveData(uint key)
    {
        for (var i = 0; i < _actions.Count; i++)
        {
            if (_actions[i].Key != key)
                continue;
            _actions.RemoveAt(i);
            if (_actions.Count == 0)
                ActionEffect.DeleteActionController(this, mTarget!);
            return;
        }
    }

    public void EachFrame() => RestorePosition();

    public void LateFrame()
    {
        var sinPos = Vector3.Zero;
        foreach (var (_, row, since) in _actions)
        {
            var t = Clock.Time - since;
            if (row.actionType == eActionEffectType.Shake && t < row.lifeTime)
                sinPos += new Vector3(EaseSine(row, axis: 0, t), EaseSine(row, axis: 1, t), EaseSine(row, axis: 2, t)) / sizeRate;
        }
        if (sinPos == Vector3.Zero)
            return;
        if (mTarget == null)
        {
            // Returns this controller to its pool, because the target was destroyed. Its InstanceId can still be read.
            ActionEffect.DeleteActionController(this, mTarget!);
            return;
        }
        var place = mTarget.Transform;
        pos = place.LocalPosition;
        place.LocalPosition += Vector3.Transform(sinPos, place.LocalRotation);
    }

    void RestorePosition()
    {
        if (pos is { } unshaken && mTarget != null)
            mTarget.Transform.LocalPosition = unshaken;
        pos = null;
    }

    /// <summary>Returns the offset of a shake along one axis.</summary>
    static float EaseSine(EffectActionData row, int axis, float t)
    {
        // Half periods for x, y and z, then a time offset, in seconds.
        var halfPeriods = row.value2!;
        if (halfPeriods[axis] == 0)
            return 0;
        return AmplitudeOf(row, axis) * MathF.Sin((t + halfPeriods[3]) * MathF.PI / halfPeriods[axis]) * FadeOf(row, axis, t);
    }

    static float AmplitudeOf(EffectActionData row, int axis)
    {
        // Amplitudes for x, y and z. With two sets, each frame uses random values between them.
        var amplitudes = row.value1!;
        if (amplitudes.Count < 6)
            return amplitudes[axis];
        var second = amplitudes[axis + 3];
        return second == 0 ? 0 : float.Lerp(amplitudes[axis], second, ThreadSafeRandom.Instance.NextSingle());
    }

    static float FadeOf(EffectActionData row, int axis, float t)
    {
        // Fade-out: an EaseType for each axis, then the duration in seconds.
        var fades = row.value3!;
        var ease = fades[axis] != 0 ? RemoteController.Ease((EaseType)fades[axis]) : null;
        var duration = fades[3];
        return ease is null ? 1 : 1 - ease(start: 0, distance: 1, Math.Min(t, duration), duration);
    }
}
