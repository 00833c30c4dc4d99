/*
 * Supplies the remoteType of projectile rows, where an unset value means Remote.
 */
namespace VYRShareLib;

/// <summary>How a projectile flies.</summary>
public enum eRemoteEffectType
{
    Remote = 0,
    Arrow = 1,
    Cannon = 2,
    Missile = 3,
    Rain = 4,
    Ray = 5,
    Chain = 6,
    __MAX__ = 7,
}
