/*
 * Adds no members to GameView, which supplies all its behaviour.
 */
namespace Hemline;

public sealed class CatalogsCategoryItemView : GameView;
