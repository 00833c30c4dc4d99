/*
 * Shows off a model without input. OnStart needs an Animator on the same object: it hands it to
 * the endless Cycle coroutine and stores the start position, around which EachFrame sways the
 * model.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Repeats a model's run and two attack animations, and moves the model slightly back and forth.</summary>
public class TestCharModel : Component, IEachFrame
{
    const float Sway = 0.1f;

    static readonly int Speed = Animator.HashOf("speedNormal"), SpeedFactor = Animator.HashOf("moveAniSpeedMul");
    static readonly int[] Attacks = [Animator.HashOf("attack1"), Animator.HashOf("attack2")];
    static readonly WaitSeconds Pause = new(2);

    Vector3 move = new(0, 0, 0.01f), origin;

    public void EachFrame()
    {
        // At 0.01 a frame, the model turns round after about ten frames. The reversed step is
        // applied at once, which brings it back inside the limit.
        if (Math.Abs(Transform.Position.Z - origin.Z) >= Sway)
            move = -move;
        Transform.Position += move;
    }

    protected override void OnStart()
    {
        if (GetComponent<Animator>() is not { } animator)
            return;
        StartCoroutine(Cycle(animator));
        origin = Transform.Position;
    }

    static IEnumerator Cycle(Animator animator)
    {
        // One pass lasts about 6 seconds: 2 of running, then 2 after each attack trigger.
        while (true)
        {
            animator.SetFloat(SpeedFactor, 1);
            animator.SetFloat(Speed, 1);
            yield return Pause;
            foreach (var attack in Attacks)
            {
                animator.SetTrigger(attack);
                yield return Pause;
            }
        }
    }
}
