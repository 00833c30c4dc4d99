using Engine;
using VYRShareLib;

namespace VYRClient;

// TODO(Pet)
public partial class ZonePetControl : Component
{
}
