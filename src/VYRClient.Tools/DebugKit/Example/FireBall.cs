/*
 * Moves up 3 units in each fixed step and destroys its object above a local Y of 200.
 */
using System.Numerics;
using Engine;
using M;

namespace Dowlit;

public class FireBall : InteractiveObject, IFixedStep
{
    readonly Vector3 _moveVector = new(0, 3, 0);

    void IFixedStep.FixedStep()
    {
        Transform.LocalPosition += _moveVector;
        if (Transform.LocalPosition.Y > 200)
            Destroy(Object);
    }
}
