/*
 * Records each child's local placement as a slot when it wakes, then on request moves the active
 * children into the first slots. Requests only set a flag, so several before a LateFrame cause one
 * pass.
 */
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Closes the gaps that inactive children leave, and keeps the order of the others.</summary>
public class UIRearrangeController : Component, ILateFrame
{
    public readonly record struct PostionInfo(Vector3 localPosition, Quaternion localRotation, Vector3 localScale);

    public UIRearrangeTarget[] Targets { get; private set; } = [];
    public PostionInfo[] Positions { get; private set; } = [];
    public bool RearrangeNow { get; private set; }

    public void RequestRearrangement() => RearrangeNow = true;

    protected override void OnWake()
    {
        Targets = [.. Transform.Children.Select(child => child.Object.GetOrAddComponent<UIRearrangeTarget>())];
        // Captured once, so children added later are not arranged.
        Positions = [.. Transform.Children.Select(child => new PostionInfo(child.LocalPosition, child.LocalRotation, child.LocalScale))];
        foreach (var target in Targets)
            target.SetController(this);
    }

    void ILateFrame.LateFrame()
    {
        if (!RearrangeNow)
            return;
        RearrangeNow = false;
        var slot = 0;
        foreach (var target in Targets)
        {
            if (target == null || !target.Object.Active)
                continue;
            // Skipped children use up no slot: with A, B, C and B hidden, C takes slot 1, where B
            // was.
            var place = Positions[slot];
            slot++;
            target.Transform.SetLocal(place.localPosition, place.localRotation, place.localScale);
        }
    }
}
