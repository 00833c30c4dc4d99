/*
 * Accepts an effect request for any grade and returns without playing anything.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public class ZoneCharacterBehavior_Fountain : Component
{
    public void PlayEffect(int grade) { } // TODO(Zone)
}
