/*
 * Adds a model id to the run; price, talk and rewards are inherited.
 */
namespace Hemline;

public sealed class PickStyleConfigBean : StyleRunConfig
{
    public string ModelID { get; set; } = "";
}
