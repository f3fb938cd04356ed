#!/usr/bin/env bash
# Marks with zero-width spaces where lines of Japanese texts may break: between phrases, never within a word.
# Run it when a Japanese text was added or changed. It needs npm.
set -euo pipefail
cd "$(dirname "$0")/.."
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
npm install --silent --prefix "$work" budoux@0.7.0 > /dev/null

cat > "$work/mark.mjs" << 'END'
import fs from 'fs';
import { loadDefaultJapaneseParser } from 'budoux';

const [parser, mark, folder] = [loadDefaultJapaneseParser(), '\u200B', process.argv[2]];
const texts = fs.readdirSync(folder).map(file => `${folder}/${file}`);
const read = file => Object.entries(JSON.parse(fs.readFileSync(file, 'utf8')));

// What the parser would tear, and all names.
const whole = `たお たおれ とど とどめ ときどき どうぞ やあ はい はね はずれ はたらき だるい だるく するど うるお おどかして おどか へなちょこ ざくざく ちょっとずつ
しのび足 しもやけ お騒がせ かがや こもこ のそのそ たよれ ぱんぱん ぷるぷる ぽたぽた まばたき まるごと もはや せき 全部のせ 待ちくたびれ 手ごわい 逃がさ 進みぐあい おみやげ 置きみやげ
みがきたて はげみ すくすく ごほうび ごあいさつ 大盤ぶるまい ありがたい 吸い取 行方不明 一丁あがり 勝負あり ひと振り ひと休み ひと言 ひと安心 少しの間 お品書き 発電所まるごと ポケットぱんぱん
別々 ご近所 笑い声 やる気 多め かがやく そっくりさん いちばん ひとつかみ 発見 1,000枚 ダメージ表 乗り切 のびる 部品 正体不明 ロックオン 使い切 読み書き バトル画面 4分の1 ひと口 ゲームデータ 組み合わせ`.split(/\s+/)
    .concat(texts.flatMap(read).filter(([key, text]) => /_NAME(_\d+)?$/.test(key) && !/[{\n]/.test(text)).map(([, text]) => text.replaceAll(mark, '')));
const torn = whole.filter(word => word.length > 1 && word.length < 14).map(word => new RegExp([...word].map(letter => letter.replace(/[.*+?()|]/, '\\$&')).join(`${mark}?`), 'gu'));

function divide(text) {
    const places = text.match(/\{[^}]*\}/g) ?? [];
    // The parser knows no places for values; most of them are numbers.
    const digits = text.replaceAll(mark, '').replace(/\{[^}]*\}/g, '\uE000');
    let marked = digits.replaceAll('\uE000', '8').split('\n').map(line => line && parser.parse(line).join(mark)).join('\n');
    for (const word of torn) marked = marked.replace(word, found => found.replaceAll(mark, ''));
    // A long foreign word stands for itself.
    marked = marked.replace(/([ァ-ヺー]{5})(?=リーグ|[一-鿿])/g, `$1${mark}`).replace(/\u200B(?=[：・、。！？」』）])/g, '');
    let at = 0;
    return [...marked].map(letter => letter === mark ? mark : digits[at++] === '\uE000' ? places.shift() : letter).join('');
}

for (const file of texts) {
    const lines = fs.readFileSync(file, 'utf8').split('\n').map(line => {
        const [, start, text, end] = line.match(/^(  "(?:[^"]*)": )(".*")(,?)$/) ?? [];
        // Names stand on signs: where one may break, somebody has marked it.
        if (!text || /_NAME(_\d+)?"/.test(start) || !/[぀-鿿]/.test(text)) return line;
        return start + JSON.stringify(divide(JSON.parse(text))) + end;
    });
    fs.writeFileSync(file, lines.join('\n'));
}
END
node "$work/mark.mjs" "$PWD/content/texts/ja"
