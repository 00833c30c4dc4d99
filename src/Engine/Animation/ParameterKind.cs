/*
 * Tells which of four elements declared a controller's parameter in ControllerReader.
 */
namespace Engine;

public enum ParameterKind { Float, Int, Bool, Trigger }
