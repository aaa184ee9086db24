namespace Hemline;

/// <summary>Sells a single locked piece for gems. While nothing is bound to this, such pieces are simply locked.</summary>
public interface IGemItemOffer
{
    void Open(KivoDressItemHolder item, ItemUseRange from, Action closed);
}
