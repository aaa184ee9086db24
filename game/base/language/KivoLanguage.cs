namespace Hemline;

/// <summary>The languages of the interface. The names are stored.</summary>
public enum KivoLanguage
{
    English,
    ChineseSimplified,
    Japanese,
    Korean,
    ChineseTraditional,
    Russia,
    French,
    Italien,
    German,
    Spanish,
    Portuguese,
}
