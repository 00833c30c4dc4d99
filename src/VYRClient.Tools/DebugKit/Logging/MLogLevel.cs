/*
 * Gives each level its own bit, so that levels can be summed into a mask.
 */
namespace Dowlit;

public enum MLogLevel { INFO = 1, WARNING = 2, ERROR = 4 }
