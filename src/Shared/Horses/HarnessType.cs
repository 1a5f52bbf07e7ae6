/*
 * Sorts harness into kinds, so that a new piece displaces its like.
 */
namespace Rosette.Shared;

public enum HarnessType
{
    Menko = 1,
    Ear,
    Vandage,
    ShadowRoll,
    Brinker,
    Pacifire,
    BlowBand,
    CheekPieces,
}
