/*
 * Fixes the general event data to FashionTourBean, adding no members.
 */
namespace Hemline;

public sealed class GameGLDFashionTourData : LongEventData<FashionTourBean>;
