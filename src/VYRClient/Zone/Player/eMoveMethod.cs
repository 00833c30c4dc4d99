/*
 * Distinguishes six kinds of movement, with None as the zero default.
 */
namespace VYRClient;

public enum eMoveMethod { None, Stop, Normal, Long, Directional, AutoLong }
