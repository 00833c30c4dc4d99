using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Enlarges and fades a widget once when its object is activated, then deactivates the object.</summary>
public sealed class UIFlash : Component, IEachFrame
{
    const float Seconds = 0.35f, EndScale = 1.25f;

    float _age;

    protected override void OnEnabled()
    {
        _age = 0;
        Apply(0);
    }

    void IEachFrame.EachFrame()
    {
        _age += Clock.Delta;
        if (_age < Seconds)
            Apply(_age / Seconds);
        else
            Object.SetActive(false);
    }

    void Apply(float progress)
    {
        GetComponent<Widget>()!.Alpha = 1 - progress * progress;
        Transform.LocalScale = new Vector3(float.Lerp(1, EndScale, progress));
    }
}
