using System.Numerics;

namespace VYRShareLib;

/// <summary>Journeys that use up a scroll.</summary>
public static class Journey
{
    /// <summary>Travellers to one place land a few steps apart.</summary>
    const float CloseBy = 5;

    /// <summary>Whether one stands at the goal already, so that the scroll would be spent for nothing.</summary>
    public static bool IsOver(Vector3 position, Vector3 goal) => position.Distance2D(goal) <= CloseBy;
}
