using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Draws target scores for joystick aiming as a heat map. The game's formula differs.</summary>
public class jpadTest : Component, IDebugShapes
{
    const float ColorSteps = 20;

    public int JPadSelectRange = 30;
    public float JPadFactor = 2;
    public Transform? direction;

    public float CalculateScore(Vector3 directionPoint, Vector3 centre, Vector3 target)
    {
        var ahead = directionPoint - centre;
        var offset = target - centre;
        var nearness = 1 - offset.Length() / JPadSelectRange;
        var aim = ahead == Vector3.Zero || offset == Vector3.Zero ? 0 : Vector3.Dot(Vector3.Normalize(ahead), Vector3.Normalize(offset));
        return (Math.Max(0, aim) * Math.Max(0, nearness) * JPadFactor + nearness) / (JPadFactor + 1);
    }

    public void DrawShapes()
    {
        if (direction == null)
            return;
        for (var x = -JPadSelectRange; x < JPadSelectRange; x++)
        {
            for (var z = -JPadSelectRange; z < JPadSelectRange; z++)
            {
                var cell = Transform.Position + new Vector3(x, 0, z);
                var score = MathF.Round(CalculateScore(direction.Position, Transform.Position, cell) * ColorSteps) / ColorSteps;
                DebugShapes.Color = Color.Lerp(ToolColors.Green, ToolColors.Red, Math.Clamp(score, 0, 1));
                DebugShapes.Box(cell, Vector3.One);
            }
        }
    }
}
