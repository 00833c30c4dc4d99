/*
 * Selects the axes along which ScrollMotion moves content.
 */
namespace Engine;

/// <summary>
/// Custom multiplies drags by CustomMovement; zero blocks that axis.
/// </summary>
public enum ScrollMovement { Horizontal, Vertical, Unrestricted, Custom }
