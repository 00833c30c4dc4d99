/*
 * Gives ModelBase a mutable array of three zeros and a refresh without effect.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ModelBase
{
    public static float[] LODScreens_character = new float[3]; // TODO(Models)
    public void TestRefreshLOD() { } // TODO(Models)
}
